namespace vrk.core.localization.service;

/// <summary>Texts that the server changes together.</summary>
public sealed class LocalizationRelease
{
    /// <summary>The server's checksum. It is kept and sent back, never computed here.</summary>
    [JsonName("Md5")]
    public string Md5 { get; set; } = "";

    [JsonName("LocalizationList")]
    public Localization[] LocalizationList { get; set; } = [];
}
