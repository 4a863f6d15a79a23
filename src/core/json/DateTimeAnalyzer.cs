/*
 * Reads a date from a text or a whole number, and answers false if neither yields one, as with 1.5
 * or a text that doesn't parse.
 */
using System.Globalization;
using System.Text.Json;
using vrk.core.time;

namespace vrk.core.json;

/// <summary>Dates: milliseconds since the beginning of 1970 in UTC, or a text in the ISO form.</summary>
public sealed class DateTimeAnalyzer() : VrkTypeAnalyzer(typeof(DateTime))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;

        if (tokens.TokenType == JsonTokenType.String)
        {
            // RoundtripKind keeps a text that ends in Z in UTC instead of converting it to local
            // time.
            var isDate = DateTime.TryParse(tokens.GetString(), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date);
            result = isDate ? date : null;
        }
        else if (tokens.TokenType == JsonTokenType.Number && tokens.TryGetInt64(out var milliseconds))
        {
            result = UnixTimeUtil.DateTimeFromMilliseconds(milliseconds);
        }

        return result is not null;
    }
}
