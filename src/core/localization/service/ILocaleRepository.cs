using vrk.core.errors;

namespace vrk.core.localization.service;

/// <summary>Where the server's texts are kept.</summary>
public interface ILocaleRepository
{
    /// <summary>Stores releases by their keys.</summary>
    void Write(IReadOnlyDictionary<string, LocalizationRelease> releases);

    void Write(IReadOnlyDictionary<string, LocalizationRelease> releases, out ErrorInfo error);

    /// <summary>The checksums of all that is stored.</summary>
    Dictionary<string, string> GetChecksums();

    Dictionary<string, string> GetChecksums(out ErrorInfo error);

    /// <summary>Has every release sent again.</summary>
    void Clear();
}
