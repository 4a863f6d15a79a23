namespace vrk.engine.host;

internal static class WebAddress
{
    /// <summary>Whether the system may be asked to open it: nothing but web pages, never a file or a program.</summary>
    public static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);
}
