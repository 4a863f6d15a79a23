/*
 * Lets LocalizationProvider use a LocalizationLookup as its store. Write passes each release's
 * entries through TextLocalization, which lowercases keys, and then records checksums by release
 * name. The error handed out is NONE throughout; exceptions reach the caller.
 */
using vrk.core.errors;
using vrk.core.logging;

namespace vrk.core.localization.service;

/// <summary>Keeps the server's texts in memory.</summary>
public sealed class LookupLocaleRepository(LocalizationLookup lookup, ILogger? logger = null) : ILocaleRepository
{
    public void Write(IReadOnlyDictionary<string, LocalizationRelease> releases) => Write(releases, out _);

    public void Write(IReadOnlyDictionary<string, LocalizationRelease> releases, out ErrorInfo error)
    {
        error = ErrorInfo.NONE;

        if (releases.Count == 0)
        {
            return;
        }

        foreach (var release in releases.Values)
        {
            lookup.SetPairs(TextLocalization.LocEnumerator(release.LocalizationList));
        }

        logger?.Log(LogLevel.Info, "Result: {0}", error);
        // Comes after the texts, so that a failure while storing them leaves no checksum for a
        // release that is missing.
        lookup.SetChecksums(releases.Select(static release => KeyValuePair.Create(release.Key, release.Value.Md5)));
    }

    public Dictionary<string, string> GetChecksums() => lookup.GetChecksums();

    public Dictionary<string, string> GetChecksums(out ErrorInfo error)
    {
        error = ErrorInfo.NONE;
        return GetChecksums();
    }

    public void Clear() => lookup.Clear();
}
