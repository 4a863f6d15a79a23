using System.Globalization;
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>Numbers of all kinds. A text that holds one is read as well; one that doesn't fit the type is an error.</summary>
internal sealed class NumberForm<T> : JsonForm<T>
    where T : struct, INumber<T>
{
    private static readonly bool whole = typeof(T) != typeof(float) && typeof(T) != typeof(double) && typeof(T) != typeof(decimal);

    public override T ReadKey(ref Utf8JsonReader tokens) => ReadValue(ref tokens);

    public override void WriteKey(Utf8JsonWriter tokens, T key) =>
        tokens.WritePropertyName(key.ToString(null, CultureInfo.InvariantCulture));

    protected override T ReadValue(ref Utf8JsonReader tokens)
    {
        if (tokens.TokenType is not (JsonTokenType.Number or JsonTokenType.String or JsonTokenType.PropertyName))
        {
            throw unexpected(ref tokens);
        }

        // Digits alone are parsed much faster. Some servers write whole numbers with a fraction of zero all the same.
        return (whole && T.TryParse(tokens.ValueSpan, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)) ||
            T.TryParse(tokens.ValueSpan, NumberStyles.Float, CultureInfo.InvariantCulture, out number)
            ? number
            : throw new VrkModelAnalysisException(typeof(T), "The number doesn't fit");
    }

    protected override void WriteValue(Utf8JsonWriter tokens, T value)
    {
        if (typeof(T) == typeof(float))
        {
            tokens.WriteNumberValue(float.CreateTruncating(value));
        }
        else if (typeof(T) == typeof(double))
        {
            tokens.WriteNumberValue(double.CreateTruncating(value));
        }
        else if (typeof(T) == typeof(decimal) || typeof(T) == typeof(ulong))
        {
            tokens.WriteNumberValue(decimal.CreateTruncating(value));
        }
        else
        {
            tokens.WriteNumberValue(long.CreateTruncating(value));
        }
    }
}
