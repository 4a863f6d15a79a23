/*
 * Builds parallel lists of an enum's members, numbers and names in the constructor, so that one
 * index means the same member in each. Lookups by number run a binary search over the numbers,
 * those by name use a dictionary, and the index found then leads into the other lists. TryParse
 * and FromInt report an unknown member with false, while IntValue and GetName throw.
 */
using System.Collections.Immutable;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace vrk.core.util;

/// <summary>The members of an enum with whole 32-bit values, sorted by value, so that looking them up needs no reflection.</summary>
public sealed class EnumData<T>
    where T : struct, Enum
{
    public EnumData()
    {
        // Enum.GetValues orders by unsigned size and would put -1 after 0 and 1; the binary
        // searches need the signed order -1, 0, 1.
        Values = [.. Enum.GetValues<T>().OrderBy(toInt)];
        IntValues = [.. Values.Select(toInt)];
        Names = [.. Values.Select(static value => value.ToString())];
        var indices = new Dictionary<string, int>();

        for (var i = 0; i < Names.Length; i++)
        {
            // Members with the same value repeat one name, so the last index wins, and their other
            // names are not found by TryParse.
            indices[Names[i]] = i;
        }

        StringToIntIndexLookup = indices;
    }

    public ImmutableArray<T> Values { get; }

    public ImmutableArray<int> IntValues { get; }

    /// <summary>Members with the same value share one name.</summary>
    public ImmutableArray<string> Names { get; }

    public int Length => Values.Length;

    public IEqualityComparer<T> Comparer => EqualityComparer<T>.Default;

    /// <summary>Where each name stands in the lists.</summary>
    public IReadOnlyDictionary<string, int> StringToIntIndexLookup { get; }

    /// <summary>Finds a member by its exact name.</summary>
    public bool TryParse(string name, out T value)
    {
        var found = StringToIntIndexLookup.TryGetValue(name, out var index);
        value = found ? Values[index] : default;
        return found;
    }

    public bool FromInt(int integer, out T value)
    {
        var index = IntValues.BinarySearch(integer);
        value = index >= 0 ? Values[index] : default;
        return index >= 0;
    }

    public int IntValue(T value)
    {
        var integer = toInt(value);
        // A combination of flags without a member of its own, such as 3 where only 1 and 2 are
        // declared, throws.
        return IntValues.BinarySearch(integer) >= 0 ? integer : throw invalid(value);
    }

    public string GetName(T value) => nameOf(toInt(value)) ?? throw invalid(value);

    public string GetName(int integer) => nameOf(integer) ?? throw invalid(integer);

    /// <summary>
    /// Four-byte enums are taken bit for bit, so a uint above int.MaxValue turns negative; other
    /// sizes are converted, and a long beyond the int range throws.
    /// </summary>
    private static int toInt(T value) =>
        Unsafe.SizeOf<T>() == sizeof(int) ? Unsafe.BitCast<T, int>(value) : Convert.ToInt32(value, CultureInfo.InvariantCulture);

    private static InvalidOperationException invalid(object value) =>
        new($"Invalid enum value {value} for type {typeof(T).FullName}");

    private string? nameOf(int integer)
    {
        var index = IntValues.BinarySearch(integer);
        return index >= 0 ? Names[index] : null;
    }
}
