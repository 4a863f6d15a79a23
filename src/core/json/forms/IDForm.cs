/*
 * Gets each identifier by handing the parsed GUID to WithID on one example of T, which is fetched
 * when the form is made.
 */
using System.Text.Json;
using vrk.core.ids;

namespace vrk.core.json.forms;

/// <summary>Typed identifiers: the GUID's text, also as the key of a map.</summary>
internal sealed class IDForm<T> : JsonForm<T>
    where T : TypedID
{
    private readonly TypedID example = TypedIDAnalyzer.ExampleOf(typeof(T));

    public override T ReadKey(ref Utf8JsonReader tokens) => (T)example.WithID(Guid.Parse(tokens.ValueSpan));

    /// <summary>
    /// Within an envelope, only the type name of this InvalidCastException is passed on, not its
    /// message.
    /// </summary>
    protected override T ReadValue(ref Utf8JsonReader tokens) =>
        tokens.TokenType == JsonTokenType.String
            ? (T)example.WithID(Guid.Parse(tokens.ValueSpan))
            : throw new InvalidCastException($"{typeof(T).Name} is read from a text, not from a token of the kind {tokens.TokenType}");

    protected override void WriteValue(Utf8JsonWriter tokens, T value) => tokens.WriteStringValue((Guid)value);
}
