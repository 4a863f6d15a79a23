namespace vantrel.login;

/// <summary>Puts into words why a server doesn't let the player in. Its reasons are keys of texts, or words already.</summary>
internal static class Refusals
{
    private const string gateway = "com.brenholtcraft.gateway.service.";

    /// <param name="reason">The server's reason.</param>
    /// <param name="words">What came with it, for clients that have no text for it.</param>
    /// <param name="general">The key of what is said if there is neither.</param>
    public static string Explain(string? reason, string? words, string general)
    {
        var key = reason ?? "";

        if (key.Length > gateway.Length && key.StartsWith(gateway, StringComparison.Ordinal))
        {
            key = $"login.{char.ToLowerInvariant(key[gateway.Length])}{key[(gateway.Length + 1)..]}";
        }

        if (L.Has(key))
        {
            return L.LT(key);
        }

        Log.Info($"There is no text for the reason \"{key}\".");
        return !string.IsNullOrEmpty(words) ? words : key.Contains(' ', StringComparison.Ordinal) ? key : L.LT(general);
    }
}
