/*
 * Reads attribute text into boxed values by type, from a table that pairs a type's description
 * with its reader. IsPlain tells whether a type can be read and must hold first, as Describe and
 * TryRead take a reader for granted. Nullable types are unwrapped, enums are matched by name, and
 * other types get their reader on first request from readerOf, which keeps it in the table. A
 * value may be set even when reading fails, so only the returned bool tells whether it counts.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace vrk.engine.content;

/// <summary>
/// Turns the text of an attribute into a number, text, enum, vector, colour and the like. Types of the game's own join by
/// being <see cref="IParsable{TSelf}"/>.
/// </summary>
internal static class PlainValues
{
    private delegate bool Reader(string text, out object? value);

    /// <summary>
    /// A null entry marks a type that is not plain, so the search by reflection is not repeated for
    /// it.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, (string Form, Reader Read)?> readers = new(new Dictionary<Type, (string, Reader)?>
    {
        [typeof(string)] = ("a text", (string text, out object? value) => (value = text) is not null),
        [typeof(bool)] = ("true or false", boolean),
        [typeof(byte)] = ("a whole number from 0 to 255", number<byte>),
        [typeof(sbyte)] = ("a whole number from -128 to 127", number<sbyte>),
        [typeof(short)] = ("a whole number", number<short>),
        [typeof(ushort)] = ("a whole number from 0", number<ushort>),
        [typeof(int)] = ("a whole number", number<int>),
        [typeof(uint)] = ("a whole number from 0", number<uint>),
        [typeof(long)] = ("a whole number", number<long>),
        [typeof(ulong)] = ("a whole number from 0", number<ulong>),
        [typeof(float)] = ("a number", number<float>),
        [typeof(double)] = ("a number", number<double>),
        [typeof(Vector2)] = ("two numbers, such as \"1 0.5\"", vector2),
        [typeof(Vector3)] = ("three numbers, such as \"1 0.5 0\"", vector3),
        [typeof(Vector4)] = ("four numbers, such as \"1 0.5 0 0\"", vector4),
        [typeof(Quaternion)] = ("three angles in degrees, such as \"0 90 0\"", rotation),
        [typeof(Rect)] = ("x, y, width and height, such as \"0 0 100 50\"", rect),
        [typeof(Color)] = ("a colour, such as \"#E3AE4C\", or \"#E3AE4C80\" for half clear", color),
        [typeof(Color32)] = ("a colour, such as \"#E3AE4C\", or \"#E3AE4C80\" for half clear", color32),
        [typeof(Curve)] = ("times and values, such as \"0 0, 0.5 1, 2 0\", behind \"linear\" for straight lines", CurveText.TryParse),
    });

    /// <summary>
    /// Enums are let in apart, as they have no reader in the table; tryEnum reads them.
    /// </summary>
    public static bool IsPlain(Type type) =>
        Nullable.GetUnderlyingType(type) is { } inner ? IsPlain(inner) : type.IsEnum || readerOf(type) is not null;

    /// <summary>What a value of the type is, for messages.</summary>
    public static string Describe(Type type) =>
        Nullable.GetUnderlyingType(type) is { } inner ? Describe(inner)
        : type.IsEnum ? Enum.GetNames(type) is { Length: < 10 } few ? string.Join(" or ", few) : "a " + type.Name
        : readerOf(type)!.Value.Form;

    /// <returns>Null, or that the text is no value for the member of that name.</returns>
    public static string? Read(string name, Type type, string text, out object? value) =>
        TryRead(type, text, out value) ? null
        : $"{name} takes {Describe(type)}, not \"{text}\"."
            + ((Nullable.GetUnderlyingType(type) ?? type) is { IsEnum: true } choice ? Nearest.Hint(text, Enum.GetNames(choice)) : "");

    public static bool TryRead(Type type, string text, out object? value)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            // Set first, as "none" succeeds without reaching the inner TryRead. It means null even
            // for an enum with a member None.
            value = null;
            return text == "none" || TryRead(inner, text, out value);
        }

        return type.IsEnum ? tryEnum(type, text, out value) : readerOf(type)!.Value.Read(text, out value);
    }

    /// <summary>Reads numbers that stand between spaces; false unless there are exactly as many as the span holds.</summary>
    public static bool ReadNumbers(ReadOnlySpan<char> text, Span<float> numbers)
    {
        var count = 0;

        foreach (var range in text.Split(' '))
        {
            var part = text[range].Trim();

            // Two spaces in a row make an empty part, which counts neither as a number nor as a
            // fault.
            if (part.IsEmpty)
            {
                continue;
            }

            // The count is tested before it serves as index: a third number for a span of two ends
            // here, while a missing one is caught by the return below.
            if (count == numbers.Length || !tryNumber(part, out numbers[count++]))
            {
                return false;
            }
        }

        return count == numbers.Length;
    }

    private static (string Form, Reader Read)? readerOf(Type type) =>
        readers.GetOrAdd(type, static type =>
        {
            // The type must parse to itself; one that only inherits the IParsable of a base class
            // would break the constraint of parsable below.
            if (!type.GetInterfaces().Any(known =>
                known.IsGenericType && known.GetGenericTypeDefinition() == typeof(IParsable<>) && known.GenericTypeArguments[0] == type))
            {
                return null;
            }

            // Looked up among non-public static methods, so a public parsable would not be found.
            // The delegate spares later reads the reflection.
            var read = typeof(PlainValues).GetMethod(nameof(parsable), BindingFlags.Static | BindingFlags.NonPublic)!;
            return ("a " + type.Name, read.MakeGenericMethod(type).CreateDelegate<Reader>());
        });

    private static bool tryEnum(Type type, string text, out object? value)
    {
        // Only flags may take several words. An empty text gives them no words, which the return
        // refuses, and gives other enums one empty word, which isName refuses.
        var words = type.IsDefined(typeof(FlagsAttribute), inherit: false) ? text.Split(' ', StringSplitOptions.RemoveEmptyEntries) : [text];
        var bits = 0L;

        foreach (var word in words)
        {
            // Only names are compared, so numbers and comma lists, which Enum.Parse would take,
            // are refused.
            if (Array.Find(Enum.GetNames(type), name => isName(word, name)) is not { } name)
            {
                value = null;
                return false;
            }

            // Flags of 1 and 4 join to 5; an enum without flags has one word and so just that
            // value.
            bits |= Convert.ToInt64(Enum.Parse(type, name), CultureInfo.InvariantCulture);
        }

        value = Enum.ToObject(type, bits);
        return words.Length > 0;
    }

    /// <summary>As with members, the first letter may be written small.</summary>
    private static bool isName(string written, string name) =>
        written.Length == name.Length
        && written.Length > 0
        && char.ToUpperInvariant(written[0]) == char.ToUpperInvariant(name[0])
        && written.AsSpan(1).SequenceEqual(name.AsSpan(1));

    private static bool boolean(string text, out object? value)
    {
        // Only small letters count: "True" is refused.
        value = text == "true";
        return text is "true" or "false";
    }

    private static bool number<T>(string text, out object? value)
        where T : INumber<T>
    {
        // The Float style lets whole numbers be written as "1e3" or "2.0", while "2.5" fails for
        // an int and "300" for a byte. IsFinite refuses "NaN" and "Infinity". The invariant
        // culture keeps the point as decimal sign, whatever the machine is set to.
        var isNumber = T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number);
        value = number;
        return isNumber;
    }

    private static bool parsable<T>(string text, out object? value)
        where T : IParsable<T>
    {
        var isRight = T.TryParse(text, CultureInfo.InvariantCulture, out var parsed);
        value = parsed;
        return isRight;
    }

    private static bool tryNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);

    private static bool vector2(string text, out object? value)
    {
        Span<float> numbers = stackalloc float[2];
        var isRight = ReadNumbers(text, numbers);
        // The span has two places however many numbers were read, so the constructor has enough
        // even on failure.
        value = new Vector2(numbers);
        return isRight;
    }

    private static bool vector3(string text, out object? value)
    {
        Span<float> numbers = stackalloc float[3];
        var isRight = ReadNumbers(text, numbers);
        value = new Vector3(numbers);
        return isRight;
    }

    private static bool vector4(string text, out object? value)
    {
        Span<float> numbers = stackalloc float[4];
        var isRight = ReadNumbers(text, numbers);
        value = new Vector4(numbers);
        return isRight;
    }

    private static bool rotation(string text, out object? value)
    {
        Span<float> numbers = stackalloc float[3];
        // All three angles are needed here; ObjectSettings completes its one-number form before it
        // calls.
        var isRight = ReadNumbers(text, numbers);
        value = Rotations.FromEuler(new Vector3(numbers));
        return isRight;
    }

    private static bool rect(string text, out object? value)
    {
        Span<float> numbers = stackalloc float[4];
        var isRight = ReadNumbers(text, numbers);
        value = new Rect(numbers[0], numbers[1], numbers[2], numbers[3]);
        return isRight;
    }

    private static bool color(string text, out object? value)
    {
        var isRight = Color.TryParse(text, out var color);
        value = color;
        return isRight;
    }

    private static bool color32(string text, out object? value)
    {
        // Goes through the same parser as Color, so both take the same texts; only the result is
        // turned to bytes.
        var isRight = Color.TryParse(text, out var color);
        value = color.ToBytes();
        return isRight;
    }
}
