/*
 * Asks the type's own rule first, and turns to the general form where there is none or where the
 * analyzer returns false. Map keys bypass the rules.
 */
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>The form of a type that has rules of its own for reading, writing or both.</summary>
internal sealed class RuledForm<T>(JsonForm<T> general, VrkTypeAnalyzer? analyzer, VrkTypeTokenizer? tokenizer) : JsonForm<T>
{
    /// <summary>
    /// A null goes to the analyzer only if T can hold one; otherwise Read gives the default without
    /// asking.
    /// </summary>
    public override bool ReadsNull => analyzer is not null && default(T) is null;

    public override bool Omits(T value) => tokenizer is not null && tokenizer.Omits(value!);

    public override T ReadKey(ref Utf8JsonReader tokens) => general.ReadKey(ref tokens);

    public override void WriteKey(Utf8JsonWriter tokens, T key) => general.WriteKey(tokens, key);

    /// <summary>
    /// Going through general.Read also settles a null that the analyzer has declined.
    /// </summary>
    protected override T? ReadValue(ref Utf8JsonReader tokens) =>
        analyzer is not null && analyzer.Analyze(ref tokens, typeof(T), out var result) ? (T?)result : general.Read(ref tokens);

    protected override void WriteValue(Utf8JsonWriter tokens, T value)
    {
        if (tokenizer is null)
        {
            general.Write(tokens, value);
        }
        else
        {
            tokenizer.Tokenize(tokens, value!);
        }
    }
}
