/*
 * Converts time spans to and from a JSON number of milliseconds, refusing any other token.
 */
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>Spans of time: milliseconds.</summary>
internal sealed class TimeSpanForm : JsonForm<TimeSpan>
{
    protected override TimeSpan ReadValue(ref Utf8JsonReader tokens) =>
        tokens.TokenType == JsonTokenType.Number ? TimeSpan.FromMilliseconds(tokens.GetDouble()) : throw unexpected(ref tokens);

    /// <summary>
    /// The cast drops the fraction: 1.9 ms is written as 1, though reading accepts fractions.
    /// </summary>
    protected override void WriteValue(Utf8JsonWriter tokens, TimeSpan value) => tokens.WriteNumberValue((long)value.TotalMilliseconds);
}
