/*
 * Looks a name up among the members first, and hands it to TypeConversionUtil only if it isn't
 * there. Values and map keys share that path, but a number token is accepted for values alone.
 */
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>Enumerations: the member's exact name. A number is read too. An unknown name is logged, and gives the value -1.</summary>
internal sealed class EnumForm<T> : JsonForm<T>
    where T : struct, Enum
{
    private readonly Dictionary<string, T>.AlternateLookup<ReadOnlySpan<char>> members =
        Enum.GetNames<T>().ToDictionary(static name => name, Enum.Parse<T>).GetAlternateLookup<ReadOnlySpan<char>>();

    public override T ReadKey(ref Utf8JsonReader tokens)
    {
        if (!tryReadName(ref tokens, out var member))
        {
            Log.Warning($"Unable to convert {TokenText.Of(ref tokens)} to enum {typeof(T).FullName}");
        }

        return member;
    }

    protected override T ReadValue(ref Utf8JsonReader tokens)
    {
        if (tokens.TokenType == JsonTokenType.Number && tokens.TryGetInt64(out var number))
        {
            // Nothing checks that a member has this number: with members 0 and 1, a 7 is kept, and
            // is later written as the text "7".
            return (T)Enum.ToObject(typeof(T), number);
        }

        if (tokens.TokenType != JsonTokenType.String)
        {
            throw unexpected(ref tokens);
        }

        tryReadName(ref tokens, out var member);
        return member;
    }

    protected override void WriteValue(Utf8JsonWriter tokens, T value) => tokens.WriteStringValue(value.ToString());

    private bool tryReadName(ref Utf8JsonReader tokens, out T member)
    {
        if (TokenText.TryFind(ref tokens, members, out member))
        {
            return true;
        }

        var found = TypeConversionUtil.TryEnumConvert(TokenText.Of(ref tokens)!, typeof(T), out var result);
        // The cast needs a boxed T in the result even when no member was found.
        member = (T)result;
        return found;
    }
}
