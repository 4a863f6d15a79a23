using System.Net;

namespace vrk.core.networking;

/// <summary>The connections to web servers, which requests share.</summary>
internal static class WebClients
{
    /// <summary>Outlives restarts, since some of what is on its way does too.</summary>
    private static readonly PerGame<HttpClient> standard = new(static () => Make(new CertificateValidator()), outlivesRestart: true);

    /// <summary>For the main thread.</summary>
    public static HttpClient Standard => standard.Value;

    /// <summary>One that trusts other servers. Requests limit their time themselves.</summary>
    public static HttpClient Make(CertificateValidator validator) => new(new SocketsHttpHandler
    {
        SslOptions = validator.Tls(),
        UseCookies = false,
        Proxy = new ProxyForOthers(HttpClient.DefaultProxy),

        // Names can move to other machines.
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        DefaultRequestVersion = HttpVersion.Version20,
        DefaultVersionPolicy = HttpVersionPolicy.RequestVersionOrLower,
    };

    /// <summary>All headers of an answer, by names whose letter case doesn't matter.</summary>
    public static IReadOnlyDictionary<string, string> HeadersOf(HttpResponseMessage answer) =>
        answer.Headers.Concat(answer.Content.Headers)
            .ToDictionary(static header => header.Key, static header => string.Join(",", header.Value), StringComparer.OrdinalIgnoreCase);
}
