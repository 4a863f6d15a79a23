namespace vrk.core.localization.service;

/// <summary>Asks for the texts that are new or have changed. The answer is <see cref="AllLocalizationReleases"/>.</summary>
[VrkJsonMessage]
public sealed class GetAllLocalizationReleases
{
    /// <summary>The language, by its name in <see cref="TextLocalization.Locale"/>.</summary>
    [JsonName("Locale")]
    public string Locale { get; set; } = "";

    /// <summary>Of everything that the client's texts come from.</summary>
    [JsonName("KeyedChecksums")]
    public Dictionary<string, string> KeyedChecksums { get; set; } = [];
}
