/*
 * Turns an attribute of whatever value type into a JSON object with its key and up to three
 * values. The static names are encoded once and shared by all calls. Tokenize picks one form by
 * the attribute's value type and passes it to write for each value in turn.
 */
using System.Text.Json;
using vrk.core.json.forms;

namespace vrk.core.attributes;

/// <summary>Writes attributes in the form that <see cref="AttributeAnalyzer"/> reads. One without a value is left out.</summary>
public sealed class AttributeTokenizer() : VrkTypeTokenizer(typeof(BaseAttribute), typeof(Attribute<>), typeof(MutableAttribute<>))
{
    private static readonly JsonEncodedText name = JsonEncodedText.Encode("name");
    private static readonly JsonEncodedText current = JsonEncodedText.Encode("value");
    private static readonly JsonEncodedText mod = JsonEncodedText.Encode("modValue");
    private static readonly JsonEncodedText original = JsonEncodedText.Encode("originalValue");

    /// <summary>
    /// The current value alone decides: an attribute that has only a modValue or an original value
    /// counts as one to omit.
    /// </summary>
    public override bool Omits(object value) => ((BaseAttribute)value).ObjectValue is null;

    public override void Tokenize(Utf8JsonWriter tokens, object value)
    {
        var attribute = (BaseAttribute)value;
        var values = JsonForms.Of(attribute.ValueType);
        tokens.WriteStartObject();
        tokens.WriteNumber(name, attribute.Name);
        write(tokens, current, values, attribute.ObjectValue);
        write(tokens, mod, values, attribute.ObjectModValue);
        write(tokens, original, values, attribute.ObjectOriginalValue);
        tokens.WriteEndObject();
    }

    private static void write(Utf8JsonWriter tokens, JsonEncodedText property, JsonForm values, object? value)
    {
        // Null values leave out the property name as well, since a name without a value would be
        // invalid JSON.
        if (value is not null)
        {
            tokens.WritePropertyName(property);
            values.WriteObject(tokens, value);
        }
    }
}
