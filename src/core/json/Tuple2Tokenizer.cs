/*
 * Writes a pair as an array of two, handing on the types that the tuple declares: for
 * Tuple<object, int> the first goes out as object, whatever it holds.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace vrk.core.json;

/// <summary>Pairs: <c>[first, second]</c>.</summary>
public sealed class Tuple2Tokenizer() : VrkTypeTokenizer(typeof(Tuple<,>))
{
    public override void Tokenize(Utf8JsonWriter tokens, object value)
    {
        var types = value.GetType().GetGenericArguments();
        var pair = (ITuple)value;
        tokens.WriteStartArray();
        VrkModelWalker.GetTokens(tokens, types[0], pair[0]);
        VrkModelWalker.GetTokens(tokens, types[1], pair[1]);
        tokens.WriteEndArray();
    }
}
