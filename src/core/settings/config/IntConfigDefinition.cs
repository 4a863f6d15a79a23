/*
 * Accepts a sign and surrounding spaces; "1,000" or a number beyond int's range fails, which
 * leaves the default.
 */
using System.Globalization;

namespace vrk.core.settings.config;

/// <summary>A whole number without separators.</summary>
public sealed class IntConfigDefinition(string key, int defaultValue) : ConfigDefinition<int>(key, defaultValue)
{
    protected override bool convert(string text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}
