/*
 * Turns configuration texts into plain values. The classes supply only convert; the base class
 * looks up the key, calls it and uses the default when it returns false. Numbers are read with the
 * invariant culture, so the system's locale has no say.
 */
using System.Globalization;

namespace vrk.core.settings.config;

/// <summary>"true" or "false", in any letter case.</summary>
public sealed class BoolConfigDefinition(string key, bool defaultValue) : ConfigDefinition<bool>(key, defaultValue)
{
    protected override bool convert(string text, out bool value) => bool.TryParse(text, out value);
}

/// <summary>A whole number without separators.</summary>
public sealed class IntConfigDefinition(string key, int defaultValue) : ConfigDefinition<int>(key, defaultValue)
{
    protected override bool convert(string text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}

/// <summary>A number like "1,000.5".</summary>
public sealed class FloatConfigDefinition(string key, float defaultValue) : ConfigDefinition<float>(key, defaultValue)
{
    /// <summary>
    /// Commas are skipped as group separators wherever they stand before the decimal point: "1,5"
    /// gives 15.
    /// </summary>
    protected override bool convert(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out value);
}

/// <summary>A text as it stands.</summary>
public sealed class StringConfigDefinition(string key, string defaultValue) : ConfigDefinition<string>(key, defaultValue)
{
    protected override bool convert(string text, out string value)
    {
        // Conversion can't fail, so the default serves only when the key is absent or its text
        // empty.
        value = text;
        return true;
    }
}
