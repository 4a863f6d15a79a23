/*
 * Writes a colour as four numbers without names, so their order must stay the one in which
 * ColorAnalyzer hands them to the constructor.
 */
using System.Text.Json;

namespace vrk.core.json;

/// <summary>Colours: <c>[r, g, b, a]</c>.</summary>
public sealed class ColorTokenizer() : VrkTypeTokenizer(typeof(Color))
{
    public override void Tokenize(Utf8JsonWriter tokens, object value)
    {
        var color = (Color)value;
        tokens.WriteStartArray();
        tokens.WriteNumberValue(color.R);
        tokens.WriteNumberValue(color.G);
        tokens.WriteNumberValue(color.B);
        tokens.WriteNumberValue(color.A);
        tokens.WriteEndArray();
    }
}
