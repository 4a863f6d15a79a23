/*
 * Hands the configured text on untrimmed by convert, which can't fail; the default serves absent
 * or empty entries.
 */
namespace vrk.core.settings.config;

/// <summary>A text as it stands.</summary>
public sealed class StringConfigDefinition(string key, string defaultValue) : ConfigDefinition<string>(key, defaultValue)
{
    protected override bool convert(string text, out string value)
    {
        value = text;
        return true;
    }
}
