using System.Text.Json;
using vrk.core.json.forms;

namespace vrk.core.json;

/// <summary>Writes objects as JSON. Start-up registers the rules of single types, see <see cref="VrkModelAnalyzer"/>.</summary>
public static class VrkModelWalker
{
    private static readonly Dictionary<Type, VrkTypeTokenizer> tokenizers = new(11);

    /// <summary>Writes one value within a <see cref="VrkTypeTokenizer"/>.</summary>
    public static void GetTokens(Utf8JsonWriter tokens, object? value) => GetTokens(tokens, typeof(object), value);

    /// <inheritdoc cref="GetTokens(Utf8JsonWriter, object?)"/>
    /// <param name="type">The value's declared type. A record is written as what it is all the same.</param>
    public static void GetTokens(Utf8JsonWriter tokens, Type type, object? value)
    {
        if (value is null)
        {
            tokens.WriteNullValue();
        }
        else
        {
            JsonForms.Of(type).WriteObject(tokens, value);
        }
    }

    public static void RegisterTypeTokenizer(Type type)
    {
        var tokenizer = (VrkTypeTokenizer)Activator.CreateInstance(type)!;

        foreach (var tokenized in tokenizer.TokenizedTypes)
        {
            tokenizers.Add(tokenized, tokenizer);
        }
    }

    internal static VrkTypeTokenizer? TokenizerOf(Type type) => VrkModelAnalyzer.RuleOf(tokenizers, type);
}
