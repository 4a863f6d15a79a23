using System.Text.Json;
using vrk.core.util;

namespace vrk.core.data.JSON.Tokenizers;

/// <summary>Dates: milliseconds since the beginning of 1970 in UTC.</summary>
public sealed class DateTimeTokenizer() : VrkTypeTokenizer(typeof(DateTime))
{
    public override void Tokenize(Utf8JsonWriter tokens, object value) =>
        tokens.WriteNumberValue(UnixTimeUtil.ToUnixTimeMilliseconds((DateTime)value));
}
