/*
 * Takes booleans as tokens or as text, since a map key arrives as a property name. The base class
 * writes such keys as "True" or "False", which bool.TryParse reads back.
 */
using System.Text.Json;

namespace vrk.core.json.forms;

internal sealed class BoolForm : JsonForm<bool>
{
    public override bool ReadKey(ref Utf8JsonReader tokens) => ReadValue(ref tokens);

    protected override bool ReadValue(ref Utf8JsonReader tokens) => tokens.TokenType switch
    {
        JsonTokenType.True => true,
        JsonTokenType.False => false,
        JsonTokenType.String or JsonTokenType.PropertyName when bool.TryParse(TokenText.Of(ref tokens), out var value) => value,
        _ => throw unexpected(ref tokens),
    };

    protected override void WriteValue(Utf8JsonWriter tokens, bool value) => tokens.WriteBooleanValue(value);
}
