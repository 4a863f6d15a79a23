namespace vrk.core.localization.service;

/// <summary>One text as the server spells it.</summary>
public sealed class Localization
{
    public string Key { get; set; } = "";

    public string Value { get; set; } = "";
}
