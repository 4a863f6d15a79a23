/*
 * Builds a dictionary from an array of pairs, reading keys and values by the types that the target
 * declares. A value that is no array is declined with false, but an element that is no array
 * throws.
 */
using System.Collections;
using System.Text.Json;

namespace vrk.core.json;

/// <summary>Dictionaries given as pairs, <c>[[key, value], …]</c>, which allows keys that are no texts.</summary>
public sealed class DictionaryAnalyzer() : VrkTypeAnalyzer(typeof(IDictionary<,>), typeof(Dictionary<,>))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;

        if (tokens.TokenType != JsonTokenType.StartArray)
        {
            return false;
        }

        VrkModelAnalyzer.GetDictionaryTypes(targetType, out var keyType, out var valueType);
        // A target of IDictionary can't be instantiated, so a Dictionary with the same arguments
        // is made for both.
        var map = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(keyType!, valueType!))!;

        while (tokens.Read() && tokens.TokenType != JsonTokenType.EndArray)
        {
            if (tokens.TokenType != JsonTokenType.StartArray)
            {
                throw new VrkModelAnalysisException(targetType);
            }

            tokens.Read();
            var key = VrkModelAnalyzer.ConsumeValue(ref tokens, keyType!);
            tokens.Read();
            // Add throws on a repeated key, as in [[1, 2], [1, 3]], so no pair silently replaces
            // another.
            map.Add(key!, VrkModelAnalyzer.ConsumeValue(ref tokens, valueType!));
            endArray(ref tokens, targetType);
        }

        result = map;
        return true;
    }
}
