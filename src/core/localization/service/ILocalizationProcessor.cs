namespace vrk.core.localization.service;

/// <summary>Adjusts the server's texts before they are stored.</summary>
public interface ILocalizationProcessor
{
    /// <param name="releases">By their names. Their entries may be changed, and others added.</param>
    void Process(IReadOnlyDictionary<string, LocalizationRelease> releases);
}
