namespace vrk.core.settings.config;

/// <summary>"true" or "false", in any letter case.</summary>
public sealed class BoolConfigDefinition(string key, bool defaultValue) : ConfigDefinition<bool>(key, defaultValue)
{
    protected override bool convert(string text, out bool value) => bool.TryParse(text, out value);
}
