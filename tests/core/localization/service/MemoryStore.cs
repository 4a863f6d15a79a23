/*
 * Passes the ILocaleRepository calls on to a LookupLocaleRepository, so that a test game can offer
 * it as a service.
 */
using vrk.core.errors;
using vrk.core.localization.service;

namespace vrk.core.tests.localization.service;

/// <summary>Keeps the texts in memory.</summary>
public sealed class MemoryStore : Component, ILocaleRepository
{
    /// <summary>
    /// Bound when the component is created: the localizer must then be a LocalizationLookup, and
    /// one assigned later is not followed.
    /// </summary>
    private readonly LookupLocaleRepository texts = new((LocalizationLookup)L.Localizer);

    public void Write(IReadOnlyDictionary<string, LocalizationRelease> releases) => texts.Write(releases);

    public void Write(IReadOnlyDictionary<string, LocalizationRelease> releases, out ErrorInfo error) => texts.Write(releases, out error);

    public Dictionary<string, string> GetChecksums() => texts.GetChecksums();

    public Dictionary<string, string> GetChecksums(out ErrorInfo error) => texts.GetChecksums(out error);

    public void Clear() => texts.Clear();
}
