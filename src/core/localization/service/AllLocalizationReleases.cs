namespace vrk.core.localization.service;

/// <summary>The texts that the client lacks.</summary>
public sealed class AllLocalizationReleases : NetworkMessageEvent
{
    [JsonName("Locale")]
    public string? Locale { get; set; }

    /// <summary>By their names. None if the client has everything, or if the server doesn't know the language.</summary>
    [JsonName("Releases")]
    public Dictionary<string, LocalizationRelease>? Releases { get; set; }

    /// <summary>Of all texts together.</summary>
    [JsonName("Version")]
    public string? Version { get; set; }
}
