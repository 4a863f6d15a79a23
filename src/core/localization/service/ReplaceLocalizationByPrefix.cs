using vrk.core.application;
using vrk.core.device;

namespace vrk.core.localization.service;

/// <summary>
/// Says some things in other words on some platforms: where "switch" is a prefix, the text for "switch.menu.quit" replaces the one
/// for "menu.quit". It makes no difference which of the two the server sends first, or whether it sends only one of them.
/// </summary>
public sealed class ReplaceLocalizationByPrefix : Component, ILocalizationProcessor
{
    [Authored]
    public readonly List<PlatformPrefixes> locKeyReplacementsPrefixesForPlatforms = [];

    private readonly Dictionary<ApplicationPlatform, List<string>> locKeyReplacementPrefixesByPlatform = [];

    public void Process(IReadOnlyDictionary<string, LocalizationRelease> releases)
    {
        if (!locKeyReplacementPrefixesByPlatform.TryGetValue(VRKApplication.platform, out var prefixes))
        {
            return;
        }

        var sent = collect(releases);
        var added = new List<Localization>();

        foreach (var prefix in prefixes)
        {
            replace(prefix.EndsWith('.') ? prefix : prefix + ".", sent, added);
        }

        if (added.Count > 0)
        {
            var last = releases.Values.Last();
            last.LocalizationList = [.. last.LocalizationList, .. added];
        }
    }

    protected override void OnStarted()
    {
        foreach (var entry in locKeyReplacementsPrefixesForPlatforms)
        {
            foreach (var platform in entry.Platforms)
            {
                if (!locKeyReplacementPrefixesByPlatform.TryGetValue(platform, out var prefixes))
                {
                    locKeyReplacementPrefixesByPlatform.Add(platform, prefixes = []);
                }

                prefixes.AddRange(entry.ReplacementPrefixes);
            }
        }

        Finder.FindOrThrow<LocalizationProvider>().AddProcessor(this);
    }

    /// <summary>Of entries with the same key the last one is stored, so it counts here too.</summary>
    private static Dictionary<string, Localization> collect(IReadOnlyDictionary<string, LocalizationRelease> releases)
    {
        var sent = new Dictionary<string, Localization>();

        foreach (var (name, release) in releases)
        {
            foreach (var entry in release.LocalizationList)
            {
                if (!sent.TryAdd(entry.Key, entry))
                {
                    Log.Warning($"The text for {entry.Key} came twice. The one in {name} counts.");
                    sent[entry.Key] = entry;
                }
            }
        }

        return sent;
    }

    private static void replace(string prefix, Dictionary<string, Localization> sent, List<Localization> added)
    {
        foreach (var (key, entry) in sent)
        {
            if (sent.TryGetValue(prefix + key, out var replacement))
            {
                entry.Value = replacement.Value;
            }
            else if (L.TryLocalize(prefix + key, out var stored))
            {
                entry.Value = stored;
            }

            if (key.StartsWith(prefix, StringComparison.Ordinal) && key[prefix.Length..] is var target && !sent.ContainsKey(target) && L.Has(target))
            {
                added.Add(new Localization { Key = target, Value = entry.Value });
            }
        }
    }
}

/// <summary>Prefixes of the keys whose texts replace others on some platforms.</summary>
public sealed class PlatformPrefixes
{
    [Authored]
    public List<ApplicationPlatform> Platforms { get; } = [];

    [Authored]
    public List<string> ReplacementPrefixes { get; } = [];
}
