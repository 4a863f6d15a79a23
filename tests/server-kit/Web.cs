/*
 * Sends single requests to the web address of a server and hands back the status and the body as
 * text. The public methods differ only in the request they build; all of them end in the same
 * private step, which makes a client for that one request. A status that is no success is left to
 * the caller to judge, except when a token is fetched, where it fails the test. Nothing is kept
 * between calls.
 */
using System.Net;
using System.Net.Security;
using System.Text.Json.Nodes;

namespace vantrel.server.testing;

/// <summary>Asks the server's web services.</summary>
public static class Web
{
    public static async Task<(HttpStatusCode Status, string Body)> Post(ServerAddress server, string path, params (string Name, string Value)[] form)
    {
        using var content = new FormUrlEncodedContent(form.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        // Awaited here, since returning the bare task would dispose the form while it may still be
        // being sent.
        return await Post(server, path, content);
    }

    /// <summary>
    /// Disposing the request disposes the content too, so a caller cannot send the same content
    /// twice.
    /// </summary>
    public static async Task<(HttpStatusCode Status, string Body)> Post(ServerAddress server, string path, HttpContent content)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, server.WebAddress + path) { Content = content };
        return await ask(server, request);
    }

    public static async Task<(HttpStatusCode Status, string Body)> Get(ServerAddress server, string path, string header, string value)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, server.WebAddress + path) { Headers = { { header, value } } };
        return await ask(server, request);
    }

    /// <summary>Has the server do something that only developers can.</summary>
    public static async Task<(HttpStatusCode Status, string Body)> Control(LocalServer server, string path)
    {
        using var request = new HttpRequestMessage(
            HttpMethod.Post, $"{server.WebAddress}/control/{path}") { Headers = { { "Authorization", $"Bearer {server.ControlKey}" } } };
        return await ask(server, request);
    }

    public static async Task<JsonNode> Token(ServerAddress server, string username, string password)
    {
        var (status, body) = await Post(server, "/account/v1/vantrel/auth", ("username", username), ("password", password), ("format", "json"));
        // The body takes part only on failure, so that the test's output shows what the server
        // answered.
        Assert.Equal((HttpStatusCode.OK, ""), (status, status == HttpStatusCode.OK ? "" : body));
        return JsonNode.Parse(body)!;
    }

    private static async Task<(HttpStatusCode Status, string Body)> ask(ServerAddress server, HttpRequestMessage request)
    {
        // Trust hangs on the authority of this one server, so the handler is made anew for each.
        using var client = new HttpClient(new SocketsHttpHandler
        {
            SslOptions = new SslClientAuthenticationOptions { CertificateChainPolicy = RawClient.Trust(server) },
        });
        using var answer = await client.SendAsync(request);
        return (answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }
}
