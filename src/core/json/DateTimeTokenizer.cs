using System.Text.Json;
using vrk.core.time;

namespace vrk.core.json;

/// <summary>Dates: milliseconds since the beginning of 1970 in UTC.</summary>
public sealed class DateTimeTokenizer() : VrkTypeTokenizer(typeof(DateTime))
{
    public override void Tokenize(Utf8JsonWriter tokens, object value) =>
        tokens.WriteNumberValue(UnixTimeUtil.ToUnixTimeMilliseconds((DateTime)value));
}
