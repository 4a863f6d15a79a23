using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>The property by which the records of a family name their class.</summary>
/// <param name="field">Its name.</param>
/// <param name="unknown">Stands for classes that only a newer server knows.</param>
internal sealed class TypeHint(string field, Type? unknown)
{
    /// <summary>The names come from the server, and none of them is forgotten.</summary>
    private const int mostReports = 100;

    /// <summary>Told already. A list of a hundred rewards would say the same a hundred times.</summary>
    private static readonly ConcurrentDictionary<string, bool> reported = new();

    public JsonEncodedText Field { get; } = JsonEncodedText.Encode(field);

    public static TypeHint? Of(Type type) =>
        type.GetCustomAttribute<TypeHintingAttribute>() is { } hinting ? new TypeHint(hinting.HintingField, hinting.Unknown) : null;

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

    private IRecordForm? formOf(ref Utf8JsonReader tokens, Type target)
    {
        if (VrkModelAnalyzer.TryFindTypeHinted(ref tokens, out var type) && target.IsAssignableFrom(type))
        {
            return type == target ? null : (IRecordForm)JsonForms.Of(type);
        }

        // Records that come alone can name the message that they are.
        if (!target.IsAbstract && (type is not null || VrkModelAnalyzer.TryFindMessage(ref tokens, out _)))
        {
            return null;
        }

        var name = TokenText.Of(ref tokens);

        if (reported.Count < mostReports && reported.TryAdd($"{target.Name} {name}", true))
        {
            Log.Warning($"There is no {target.Name} of the kind {name} here.");
        }

        return unknown is not null && target.IsAssignableFrom(unknown) ? (IRecordForm)JsonForms.Of(unknown) : null;
    }
}
