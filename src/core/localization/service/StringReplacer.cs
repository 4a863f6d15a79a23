/*
 * Edits the entries of releases in place, so processors that run later see the replaced text.
 */
namespace vrk.core.localization.service;

/// <summary>Replaces a piece of text wherever it stands.</summary>
public sealed class StringReplacer(string from, string? to) : ILocalizationProcessor
{
    /// <summary>
    /// Checked here because string.Replace throws on an empty search text.
    /// </summary>
    public string From { get; } =
        string.IsNullOrEmpty(from) ? throw new ArgumentException("From string can't be null or empty.", nameof(from)) : from;

    /// <summary>
    /// Null removes the piece.
    /// </summary>
    public string To { get; } = to ?? "";

    public void Process(IReadOnlyDictionary<string, LocalizationRelease> releases)
    {
        foreach (var release in releases.Values)
        {
            foreach (var entry in release.LocalizationList)
            {
                entry.Value = entry.Value.Replace(From, To);
            }
        }
    }
}
