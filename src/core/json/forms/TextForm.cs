/*
 * Converts strings between JSON and memory, both as values and as property names, reading through
 * TokenText so that text holding half of a surrogate pair is still accepted.
 */
using System.Text;
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>Texts. A number or a truth value is read as it is written in JSON.</summary>
internal sealed class TextForm : JsonForm<string>
{
    public override string ReadKey(ref Utf8JsonReader tokens) => TokenText.Of(ref tokens)!;

    public override void WriteKey(Utf8JsonWriter tokens, string key) => tokens.WritePropertyName(key);

    /// <summary>
    /// The raw bytes of a number are decoded, not parsed, so 1.50 becomes "1.50" and keeps its last
    /// zero.
    /// </summary>
    protected override string? ReadValue(ref Utf8JsonReader tokens) => tokens.TokenType switch
    {
        JsonTokenType.String => TokenText.Of(ref tokens),
        JsonTokenType.Number or JsonTokenType.True or JsonTokenType.False => Encoding.UTF8.GetString(tokens.ValueSpan),
        _ => throw unexpected(ref tokens),
    };

    protected override void WriteValue(Utf8JsonWriter tokens, string value) => tokens.WriteStringValue(value);
}
