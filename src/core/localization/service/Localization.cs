namespace vrk.core.localization.service;

/// <summary>One text as the server spells it.</summary>
public sealed class Localization
{
    [JsonName("Key")]
    public string Key { get; set; } = "";

    [JsonName("Value")]
    public string Value { get; set; } = "";
}
