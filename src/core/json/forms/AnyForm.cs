/*
 * Goes by the kind of token when reading and by the value's runtime type when writing. Elements
 * and map values go back through Read, which settles a null before ReadValue can see it.
 */
using System.Text.Json;
using vrk.core.pooling;

namespace vrk.core.json.forms;

/// <summary>
/// Values of any type. What is read becomes a text, a truth value, an <c>int</c>, a <c>long</c> or <c>double</c> where that
/// is too small, an <c>object?[]</c>, a message, or else a <c>Dictionary&lt;string, object?&gt;</c>.
/// </summary>
internal sealed class AnyForm : JsonForm<object>
{
    /// <summary>
    /// The cast to object keeps the conditional from widening each number to double: 5 stays an
    /// int, 3000000000 a long, and 1.5 is a double.
    /// </summary>
    protected override object? ReadValue(ref Utf8JsonReader tokens) => tokens.TokenType switch
    {
        JsonTokenType.String => TokenText.Of(ref tokens),
        JsonTokenType.True => true,
        JsonTokenType.False => false,
        JsonTokenType.Number => tokens.TryGetInt32(out var small) ? small : tokens.TryGetInt64(out var large) ? large : (object)tokens.GetDouble(),
        JsonTokenType.StartArray => readArray(ref tokens),
        JsonTokenType.StartObject => readObject(ref tokens),
        _ => throw unexpected(ref tokens),
    };

    protected override void WriteValue(Utf8JsonWriter tokens, object value)
    {
        // A bare object would find this very form again and recurse without end, so it is written
        // as {} instead.
        if (value.GetType() != typeof(object))
        {
            JsonForms.Of(value.GetType()).WriteObject(tokens, value);
            return;
        }

        tokens.WriteStartObject();
        tokens.WriteEndObject();
    }

    private object?[] readArray(ref Utf8JsonReader tokens)
    {
        using var items = PooledList<object?>.Get();

        while (tokens.Read() && tokens.TokenType != JsonTokenType.EndArray)
        {
            items.Add(Read(ref tokens));
        }

        return items.ToArray();
    }

    private object? readObject(ref Utf8JsonReader tokens)
    {
        tokens.Read();

        if (Envelope.TryRead(ref tokens, typeof(object), out var message))
        {
            return message;
        }

        var map = new Dictionary<string, object?>();

        // The first property has been read already, and TryRead leaves the tokens there when it
        // returns false. A repeated key keeps its last value.
        for (; tokens.TokenType != JsonTokenType.EndObject; tokens.Read())
        {
            var key = TokenText.Of(ref tokens)!;
            tokens.Read();
            map[key] = Read(ref tokens);
        }

        return map;
    }
}
