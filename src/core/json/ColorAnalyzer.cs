/*
 * Reads a colour by taking four floats in a row from an array, and answers false for anything
 * else.
 */
using System.Text.Json;

namespace vrk.core.json;

/// <summary>Colours: <c>[r, g, b, a]</c>.</summary>
public sealed class ColorAnalyzer() : VrkTypeAnalyzer(typeof(Color))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;

        if (tokens.TokenType != JsonTokenType.StartArray)
        {
            return false;
        }

        // Arguments are evaluated from left to right, which ties the order in the array to r, g,
        // b, a.
        result = new Color(next(ref tokens), next(ref tokens), next(ref tokens), next(ref tokens));
        endArray(ref tokens, targetType);
        return true;
    }

    private static float next(ref Utf8JsonReader tokens)
    {
        tokens.Read();
        return VrkModelAnalyzer.ConsumeValue<float>(ref tokens);
    }
}
