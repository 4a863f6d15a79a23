/*
 * Walks the properties of one JSON object with a forward-only reader. The key is looked up in
 * AttributeDefinitions, and the definition found there gives the type by which each value is read
 * and the factory that builds the attribute. All helpers share the reader by reference and must
 * leave it on the last token of what they read, because the loop expects a property name or the
 * object's end next.
 */
using System.Text.Json;

namespace vrk.core.attributes;

/// <summary>
/// Reads one attribute, <c>{"name": key, "value": …, "modValue": …, "originalValue": …}</c>. The key comes first, since it
/// tells the type of the values. An unknown one gives a stand-in, whatever its values are, and nothing where only attributes
/// of one type have a place.
/// </summary>
public sealed class AttributeAnalyzer() : VrkTypeAnalyzer(typeof(BaseAttribute), typeof(Attribute<>), typeof(MutableAttribute<>))
{
    public override bool Analyze(ref Utf8JsonReader tokens, Type targetType, out object? result)
    {
        result = null;

        if (tokens.TokenType != JsonTokenType.StartObject)
        {
            return false;
        }

        var key = 0;
        AttributeDefinition? definition = null;
        object? value = null;
        object? originalValue = null;
        object? modValue = null;

        while (tokens.Read() && tokens.TokenType == JsonTokenType.PropertyName)
        {
            if (tokens.ValueTextEquals("name"u8))
            {
                key = readKey(ref tokens);
                definition = AttributeDefinitions.Definitions[key];

                // Without a definition the type of the values is unknown, so they are skipped
                // unread. The reader then stands on the closing brace, just as after a normal end
                // of the loop.
                if (definition is null)
                {
                    skipToEnd(ref tokens);
                    break;
                }
            }
            else if (tokens.ValueTextEquals("value"u8))
            {
                value = readValue(ref tokens, definition);
            }
            else if (tokens.ValueTextEquals("originalValue"u8))
            {
                originalValue = readValue(ref tokens, definition);
            }
            else if (tokens.ValueTextEquals("modValue"u8))
            {
                modValue = readValue(ref tokens, definition);
            }
            else
            {
                throw new VrkModelAnalysisException(targetType, $"Unexpected token: {tokens.GetString()}");
            }
        }

        var attribute = definition?.Factory(value, originalValue, modValue) ?? (object)MissingAttributes.GetAttribute(key);
        // An attribute of another type gives null, yet the method returns true, since the object
        // has been consumed. False is kept for input that doesn't start with a brace, where the
        // reader has not moved.
        result = targetType.IsInstanceOfType(attribute) ? attribute : null;
        return true;
    }

    /// <summary>
    /// Only a number that fits an int is accepted: 12 passes, while "12", 1.5 and 3000000000 throw.
    /// </summary>
    private static int readKey(ref Utf8JsonReader tokens)
    {
        tokens.Read();
        return tokens.TokenType == JsonTokenType.Number && tokens.TryGetInt32(out var key)
            ? key
            : throw new VrkModelAnalysisException(typeof(AttributeDefinition), $"Unexpected token ({tokens.TokenType})");
    }

    /// <summary>
    /// Steps from the property name to its value before anything else. A value ahead of the name
    /// throws, as there is no type to read it by.
    /// </summary>
    private static object? readValue(ref Utf8JsonReader tokens, AttributeDefinition? definition)
    {
        tokens.Read();
        return definition is null
            ? throw new VrkModelAnalysisException(typeof(BaseAttribute), "The name must come before the values")
            : VrkModelAnalyzer.ConsumeValue(ref tokens, definition.ValueType);
    }

    private static void skipToEnd(ref Utf8JsonReader tokens)
    {
        while (tokens.Read() && tokens.TokenType != JsonTokenType.EndObject)
        {
            // From a property name, Skip goes to the end of its value, nested objects included. In
            // "value": {"a": 1} it stops at the inner brace, so that brace isn't mistaken for the
            // attribute's end.
            tokens.Skip();
        }
    }
}
