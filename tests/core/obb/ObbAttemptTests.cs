/*
 * Gives one command one answer from the host and checks both the resulting code and what is left
 * of the local file. The first tests compare an existing file with the host's length and checksum,
 * the later ones continue a download. Each test case has its own game and data folder path, and
 * run brings a command to its end before anything is checked. Errors are expected throughout, so
 * the game is told so at the start.
 */
using vrk.core.networking;
using vrk.core.obb;
using vrk.core.tests.networking;
using vrk.testing;

namespace vrk.core.tests.obb;

/// <summary>What becomes of the file on this device after one answer of the host.</summary>
public sealed class ObbAttemptTests : IDisposable
{
    private const string digestOfHello = "5D41402ABC4B2A76B9719D911017C592";

    private readonly HeadlessGame game = new() { ExpectsErrors = true };
    private readonly CommandExecutor executor;
    private readonly string file;

    public ObbAttemptTests()
    {
        executor = game.AddService<CommandExecutor>();
        file = Path.Combine(game.Host.DataFolder, "main.obb");
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("200 OK", 5, "", 0)]
    [InlineData("200 OK", 5, $"uid:0/md5:{digestOfHello}/mode:33188", 0)]
    [InlineData("200 OK", 5, "md5:00000000000000000000000000000000", DownloadObbErrorCodes.LOCAL_OBB_CHECKSUM_MISMATCH)]
    [InlineData("200 OK", 5, "md5:0000", 0)]
    [InlineData("200 OK", 6, "", AssertObbErrorCodes.LOCAL_OBB_PARTIAL_DOWNLOAD)]
    [InlineData("200 OK", 4, "", AssertObbErrorCodes.LOCAL_OBB_TOO_LARGE)]
    [InlineData("403 Forbidden", 0, "", AssertObbErrorCodes.REMOTE_OBB_DOES_NOT_EXIST)]
    public void AFile_IsComparedWithTheHosts(string status, int length, string attributes, int code)
    {
        // The local file has 5 bytes. An announced 6 makes it a partial download, 4 makes it too
        // large. A full-length digest that differs is a mismatch, while "md5:0000" is too short
        // for a digest and is passed over.
        File.WriteAllText(file, "hello");
        using var server = new AnsweringServer($"HTTP/1.1 {status}\r\nContent-Length: {length}\r\nx-amz-meta-s3cmd-attrs: {attributes}\r\n\r\n");
        var command = new AssertObbRepeatableCommand(server.Url, file, validateChecksum: true);

        run(command);

        Assert.Equal(code, command.Status.Code);
        // Only a file that is too large is deleted; a partial one stays and can be continued.
        Assert.Equal(code != AssertObbErrorCodes.LOCAL_OBB_TOO_LARGE, File.Exists(file));
    }

    [Fact]
    public void AFileThatCannotBeRead_IsNotGood()
    {
        // The file was not written in this test, so reading fails, and the exception has to be
        // kept in the status, not thrown.
        var command = new ValidateObbChecksum([$"md5:{digestOfHello}"], file);
        run(command);
        Assert.IsType<FileNotFoundException>(command.Status.Exception);
    }

    /// <summary>Only what continues the file is appended to it.</summary>
    [Theory]
    [InlineData("206 Partial Content", "Content-Range: bytes 4-8/9", 5, "old+hello", 0)]
    [InlineData("206 Partial Content", "Content-Range: bytes 4-12/13", 9, "old+hello", DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE)]
    [InlineData("206 Partial Content", "Content-Range: bytes 0-4/9", 5, "", DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE)]
    [InlineData("206 Partial Content", "Content-Range: bytes 4-8/9", long.MaxValue, "old+", DownloadObbErrorCodes.STORAGE_INSUFFICIENT)]
    [InlineData("200 OK", "Accept-Ranges: none", 5, "hello", 0)]
    [InlineData("416 Range Not Satisfiable", "Content-Range: bytes */3", 5, "", DownloadObbErrorCodes.DOWNLOAD_PREFIX + 416)]
    [InlineData("403 Forbidden", "Accept-Ranges: none", 5, "old+", DownloadObbErrorCodes.REMOTE_OBB_DOES_NOT_EXIST)]
    public void ADownload_GoesOnWhereTheFileEnds(string status, string header, long length, string content, int code)
    {
        // Four bytes are there, so the request asks from byte 4. The range 4-8/9 adds five and
        // completes nine. With 4-12/13 the nine that arrive are kept but incomplete. A range from
        // 0 does not fit the end of the file, which is emptied, as it is after a 416. A 200 brings
        // the whole file and replaces the old bytes, while a 403 leaves them alone.
        File.WriteAllText(file, "old+");
        using var server = new AnsweringServer($"HTTP/1.1 {status}\r\n{header}\r\nContent-Length: {length}\r\n\r\nhello");
        var command = new DownloadObbRepeatableCommandV2(server.Url, file);

        run(command);

        Assert.Contains("Range: bytes=4-", server.Heard);
        Assert.Equal((code, content), (command.Status.Code, File.ReadAllText(file)));
    }

    [Fact]
    public void WithoutAHostOrAFolder_TheReasonIsKnown()
    {
        var server = new AnsweringServer("");
        // Closed at once: only its address is wanted, at which nobody answers any more.
        server.Dispose();
        var unreachable = new DownloadObbRepeatableCommandV2(server.Url, file);
        run(unreachable);
        // Which of the two codes comes depends on whether the machine running the test has a
        // connection.
        Assert.True(unreachable.Status.Code is VrkWebRequestCommand.ErrorCodes.NetworkError or DownloadObbErrorCodes.NO_INTERNET_CONNECTION);

        // The folder "gone" does not exist. The host is unreachable too, yet the missing folder is
        // the reason reported.
        var homeless = new DownloadObbRepeatableCommandV2(server.Url, Path.Combine(game.Host.DataFolder, "gone", "main.obb"));
        run(homeless);
        Assert.Equal(DownloadObbErrorCodes.EXTERNAL_STORAGE_NOT_AVAILABLE, homeless.Status.Code);
    }

    private void run(Command command)
    {
        executor.Execute(command);
        game.WaitForThreads(() => command.Completed);
    }
}
