using System.Reflection;
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>The property by which the records of a family name their class.</summary>
internal sealed class TypeHint(string field)
{
    public JsonEncodedText Field { get; } = JsonEncodedText.Encode(field);

    public static TypeHint? Of(Type type) =>
        type.GetCustomAttribute<TypeHintingAttribute>() is { } hinting ? new TypeHint(hinting.HintingField) : null;

    /// <summary>The form of the subclass that an object names, or null if it is to be read as the target itself.</summary>
    /// <param name="tokens">Stand on the object's first property. This is a copy: the hint may come last.</param>
    public IRecordForm? FindForm(Utf8JsonReader tokens, Type target)
    {
        for (; tokens.TokenType == JsonTokenType.PropertyName; tokens.Read())
        {
            if (tokens.ValueTextEquals(Field.EncodedUtf8Bytes))
            {
                tokens.Read();
                return formOf(ref tokens, target);
            }

            tokens.Skip();
        }

        throw new VrkModelAnalysisException(target, "Type indicates that it has a type hinting field, but we couldn't find it!");
    }

    private static IRecordForm? formOf(ref Utf8JsonReader tokens, Type target)
    {
        if (VrkModelAnalyzer.TryFindTypeHinted(ref tokens, out var type))
        {
            return type != target && target.IsAssignableFrom(type) ? (IRecordForm)JsonForms.Of(type) : null;
        }

        return VrkModelAnalyzer.TryFindMessage(ref tokens, out _)
            ? null
            : throw new VrkModelAnalysisException(target, $"Hinted Type {TokenText.Of(ref tokens)} was not found!");
    }
}
