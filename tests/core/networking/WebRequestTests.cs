/*
 * Sends web request commands to small local servers and checks what a caller can read afterwards:
 * status code, headers, body, progress and where a download ends up. A test typically builds a
 * command and hands it to run, which executes it and keeps the game going until it has completed;
 * then the command and what the server heard are examined. Most answers are written out as raw
 * HTTP, so that broken ones are easy to state. Game and executor are shared within one test case
 * only, since xunit makes a new instance for each.
 */
using System.Net;
using System.Text;
using vantrel.server;
using vrk.core.networking;
using vrk.core.obb;
using vrk.testing;

namespace vrk.core.tests.networking;

public sealed class WebRequestTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly CommandExecutor executor;

    public WebRequestTests() => executor = game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("200 OK", "Content-Length: 5\r\n", "hello", 0)]
    [InlineData("200 OK", "", "hello", 0)]
    [InlineData("204 No Content", "", "", 0)]
    [InlineData("302 Found", "", "elsewhere", VrkWebRequestCommand.ErrorCodes.NetworkError)]
    [InlineData("404 Not Found", "Content-Length: 4\r\n", "gone", VrkWebRequestCommand.ErrorCodes.HttpError)]
    [InlineData("200 OK", "Content-Length: 9\r\n", "hello", VrkWebRequestCommand.ErrorCodes.NetworkError)]
    public void AnAnswer_IsThereWithItsOutcome(string status, string headers, string body, int code)
    {
        // Each header brings its own line end, so an empty string adds no line, and the line end
        // after it closes the header block. Without a length the body lasts until the connection
        // closes, so that case succeeds. Announcing 9 bytes and sending the 5 of "hello" is an
        // answer cut short, hence a network error, as is a 302 without a Location.
        using var server = new AnsweringServer($"HTTP/1.1 {status}\r\nX-Note: a\r\n{headers}\r\n{body}");
        var command = new SubmitWWWPostingJSON(server.Url, new Dictionary<string, object?> { ["key"] = "value" });
        Assert.Throws<InvalidOperationException>(() => command.Response);

        run(command);

        Assert.Equal(code, command.Status.Code);
        Assert.Equal(code == 0, command.Success);
        // Names are found whatever their case, and headers stay readable after a failure.
        Assert.Equal("a", command.Response.Headers["x-note"]);
        Assert.Contains("Content-Type: application/json", server.Heard);
        Assert.EndsWith("""{"key":"value"}""", server.Heard);

        if (code != VrkWebRequestCommand.ErrorCodes.NetworkError)
        {
            Assert.Equal(body, command.ResponseContent);
        }
    }

    [Fact]
    public void AServerOnThisMachine_IsReachedWithoutTheProxy()
    {
        // The default proxy belongs to the whole process, so it has to be put back even when an
        // assertion fails.
        var before = HttpClient.DefaultProxy;
        // Nothing is expected to listen on port 1, so "hello" can only arrive if the proxy is
        // bypassed.
        HttpClient.DefaultProxy = new WebProxy("127.0.0.1", 1);

        try
        {
            using var server = new AnsweringServer("HTTP/1.1 200 OK\r\n\r\nhello");
            var command = new HttpGetRequest(server.Url);
            run(command);

            Assert.Equal("hello", command.Response.Text);
        }
        finally
        {
            HttpClient.DefaultProxy = before;
        }
    }

    [Fact]
    public void AServiceThatHasMoved_GetsAllThatWasPosted()
    {
        using var now = new AnsweringServer("HTTP/1.1 200 OK\r\n\r\nhello");
        // A 307 asks for the same method and body again at the new address.
        using var before = new AnsweringServer($"HTTP/1.1 307 Temporary Redirect\r\nLocation: {now.Url}\r\nContent-Length: 0\r\n\r\n");
        var command = new HttpPostRequest(before.Url, """{"key":"value"}""", new Dictionary<string, string> { ["Content-Type"] = "application/json" });
        run(command);

        Assert.Equal("hello", command.Response.Text);
        // Exactly one such line may arrive: the caller's type must neither be joined by a default
        // one nor doubled by the redirect.
        Assert.Single(now.Heard.Split("\r\n"), static line => line.StartsWith("Content-Type:", StringComparison.Ordinal));
        Assert.Contains("Content-Type: application/json", now.Heard);
        Assert.EndsWith("""{"key":"value"}""", now.Heard);
    }

    [Theory]
    [InlineData("")]
    [InlineData("letters?client=game")]
    [InlineData("http://")]
    [InlineData("post://somewhere/")]
    public void WhatCanGoNowhere_HasNotArrived(string url)
    {
        // One address is empty, one relative, one has no host and one an unknown scheme. Each must
        // give a completed command with a readable response, not an exception.
        var command = new HttpPostRequest(url, "hello");
        run(command);
        Assert.Equal((VrkWebRequestCommand.ErrorCodes.NetworkError, false), (command.Status.Code, command.Response.Success));
    }

    [Fact]
    public void WhatIsSecret_StaysOutOfErrorReports()
    {
        using var server = new AnsweringServer("HTTP/1.1 200 OK\r\nSet-Note: secret\r\n\r\nsecret");
        var command = new HttpGetRequest($"{server.Url}?token=secret", new Dictionary<string, string> { ["Key"] = "secret" });
        run(command);
        // Shows that the secret really was sent; otherwise its absence from the text below would
        // prove nothing.
        Assert.Contains("secret", server.Heard);
        Assert.DoesNotContain("secret", command.ToString());
    }

    /// <summary>Whoever sends something large sees it go.</summary>
    [Fact]
    public async Task Upload_TellsHowFarItIs()
    {
        using var body = new CountedContent(new ByteArrayContent(new byte[100_000]));
        var seen = new List<float>();
        // Watched calls back before it stores a piece, so each entry is the progress made by
        // earlier pieces: the first is 0, and the final 1 is read afterwards.
        await body.CopyToAsync(new Watched(() => seen.Add(body.Progress)), TestContext.Current.CancellationToken);

        Assert.Equal(100_000, body.Headers.ContentLength);
        // Seven writes for 100,000 bytes show that the content goes out in pieces; another piece
        // size would change this number.
        Assert.Equal(7, seen.Count);
        Assert.Equal(seen.Order(), seen);
        Assert.Equal((0, 1), (seen[0], body.Progress));

        using var server = new AnsweringServer("HTTP/1.1 200 OK\r\n\r\n");
        var command = new SubmitWWWPostingJSON(server.Url, new Dictionary<string, object?> { ["key"] = "value" });
        Assert.Equal(0, command.UploadProgress);
        run(command);
        Assert.Equal(1, command.UploadProgress);
    }

    /// <summary>However much the server announces.</summary>
    [Theory]
    [InlineData("200 OK", "Content-Length: 5\r\n", 5, 0, "old+hello")]
    [InlineData("200 OK", "Content-Length: 5\r\n", 4, VrkDownloadHandlerFile.ErrorCodes.ContentTooLarge, "old+")]
    [InlineData("200 OK", "", 4, VrkDownloadHandlerFile.ErrorCodes.ContentTooLarge, "old+")]
    [InlineData("404 Not Found", "Content-Length: 5\r\n", -1, VrkWebRequestCommand.ErrorCodes.HttpError, "old+")]
    public void AFile_GrowsByWhatWasAskedFor_UpToALimit(string status, string headers, int limit, int code, string content)
    {
        using var server = new AnsweringServer($"HTTP/1.1 {status}\r\n{headers}\r\nhello");
        using var file = new MemoryStream();
        // Leaves the position behind four old bytes, so the download has to append. The limit
        // counts new bytes alone: 5 lets "hello" in although the stream then holds 9, while 4
        // refuses it with nothing written, even if no length was announced.
        file.Write("old+"u8);

        var command = new HttpGetRequest(server.Url, downloadHandler: new VrkDownloadHandlerFile(file, limit));
        run(command);

        Assert.Equal((code, content), (command.Status.Code, Encoding.UTF8.GetString(file.ToArray())));
        Assert.Null(command.Response.Text);
    }

    /// <summary>The caller says where it goes once the length is known, and can still say no.</summary>
    [Theory]
    [InlineData("200 OK", "Content-Length: 5\r\n", true, true, "hello")]
    [InlineData("200 OK", "Content-Length: 5\r\n", false, false, "")]
    [InlineData("204 No Content", "", false, true, "")]
    [InlineData("404 Not Found", "Content-Length: 5\r\n", true, false, "")]
    public void ADownload_GoesWhereItsCallerWants(string status, string headers, bool isWanted, bool succeeds, string content)
    {
        using var server = new AnsweringServer($"HTTP/1.1 {status}\r\n{headers}\r\n{(status.StartsWith("204", StringComparison.Ordinal) ? "" : "hello")}");
        using var stream = new MemoryStream();
        // Returning null refuses the download, which then counts as failed; a 204 brings no body,
        // so there a null does not spoil the success.
        var command = new HttpWebRequestCommand(server.Url, _ => isWanted ? stream : null);
        run(command);
        Assert.Equal((succeeds, content), (command.Succeeded, Encoding.UTF8.GetString(stream.ToArray())));
    }

    [Fact]
    public void ADownload_ForWhichThereIsNoPlace_HasFailed()
    {
        game.ExpectsErrors = true;
        using var server = new AnsweringServer("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello");
        var command = new HttpWebRequestCommand(server.Url, static _ => throw new UnauthorizedAccessException());
        run(command);
        Assert.False(command.Succeeded);
    }

    /// <summary>The local server's authority counts only for those who know it, and everything else has its time limit.</summary>
    [Fact]
    public void AServerIsTrusted_OnlyIfSomebodyVouchesForIt()
    {
        using var server = LocalServer.Start();
        game.ExpectsErrors = true;
        // Without a certificate handler the server is not accepted, so no HTTP answer arrives and
        // the response code stays 0.
        var stranger = new HttpGetRequest($"{server.WebAddress}/config/client.cfg");
        run(stranger);
        Assert.Equal((VrkWebRequestCommand.ErrorCodes.NetworkError, 0), (stranger.Status.Code, stranger.Response.Code));

        LocalAuthority.Trust(server.Authority);
        var known = new VrkWebRequestCommand($"{server.WebAddress}/config/client.cfg", certificateHandler: new CertificateValidator());
        run(known);
        Assert.True(known.Status.Succeeded);

        server.Web.Silent = true;
        var time = new ManualTime();
        game.Host.Patience = time;
        // The limit is in milliseconds: these 50 are used up by the 0.05 seconds passed below,
        // without a real wait.
        var late = new VrkWebRequestCommand($"{server.WebAddress}/account", timeout: 50, certificateHandler: new CertificateValidator());
        // Not done through run, which would wait for completion before the time could be moved on.
        executor.Execute(late);
        game.RunFrame();
        time.PassNext(0.05);
        game.WaitForThreads(() => late.Completed);
        Assert.Equal("Request timeout", late.Response.ErrorMessage);
    }

    /// <summary>
    /// The work may finish on another thread, so the status can be relied on only after this wait,
    /// which ends on failure as well as on success.
    /// </summary>
    private void run(Command command)
    {
        executor.Execute(command);
        game.WaitForThreads(() => command.Completed);
    }

    private sealed class Watched(Action written) : MemoryStream
    {
        public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
        {
            written();
            return base.WriteAsync(buffer, cancellationToken);
        }
    }
}
