/*
 * Writes a ZarnTime as its bare Timestamp, the number that ZarnTimeAnalyzer reads.
 */
using System.Text.Json;

namespace vrk.core.json;

public sealed class ZarnTimeTokenizer() : VrkTypeTokenizer(typeof(ZarnTime))
{
    public override void Tokenize(Utf8JsonWriter tokens, object value) => tokens.WriteNumberValue(((ZarnTime)value).Timestamp);
}
