/*
 * Parses GUIDs straight from the token's UTF-8 bytes, for values and map keys alike, without
 * making a string. Malformed text throws a FormatException.
 */
using System.Text.Json;

namespace vrk.core.json.forms;

internal sealed class GuidForm : JsonForm<Guid>
{
    public override Guid ReadKey(ref Utf8JsonReader tokens) => Guid.Parse(tokens.ValueSpan);

    protected override Guid ReadValue(ref Utf8JsonReader tokens) =>
        tokens.TokenType == JsonTokenType.String ? Guid.Parse(tokens.ValueSpan) : throw unexpected(ref tokens);

    protected override void WriteValue(Utf8JsonWriter tokens, Guid value) => tokens.WriteStringValue(value);
}
