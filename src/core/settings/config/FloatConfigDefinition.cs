/*
 * Parses with the invariant culture, so that "1.5" is one and a half whatever the system's locale.
 */
using System.Globalization;

namespace vrk.core.settings.config;

/// <summary>A number like "1,000.5".</summary>
public sealed class FloatConfigDefinition(string key, float defaultValue) : ConfigDefinition<float>(key, defaultValue)
{
    protected override bool convert(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out value);
}
