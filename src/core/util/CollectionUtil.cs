/*
 * Answers small questions about sequences: whether one is empty, where a match stands, which
 * element a random pick gives, and whether two collections hold the same elements. A null sequence
 * is accepted except by the random pick, which throws; in the comparison null equals only null.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace vrk.core.util;

public static class CollectionUtil
{
    public static bool IsEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);

    /// <summary>Whether there is no element, or no sequence at all.</summary>
    public static bool IsEmpty([NotNullWhen(false)] this IEnumerable? enumerable)
    {
        if (enumerable is null)
        {
            return true;
        }

        var elements = enumerable.GetEnumerator();

        // A non-generic enumerator need not be disposable; the cast then gives null, which using
        // skips.
        using (elements as IDisposable)
        {
            // Takes one step at most, so even an endless sequence is answered, but a sequence that
            // can be read only once loses its first element.
            return !elements.MoveNext();
        }
    }

    /// <inheritdoc cref="IsEmpty(IEnumerable)"/>
    public static bool IsEmpty<T>([NotNullWhen(false)] this ICollection<T>? collection) => collection is null || collection.Count == 0;

    /// <returns>The place of the first match in a sequence; -1 if there is none, or no sequence.</returns>
    public static int FirstIndexOf<T>(this IEnumerable<T>? sequence, Func<T, bool> condition)
    {
        var index = 0;

        foreach (var element in sequence ?? [])
        {
            if (condition(element))
            {
                return index;
            }

            index++;
        }

        return -1;
    }

    public static T GetRandom<T>(this IList<T> collection)
    {
        ArgumentNullException.ThrowIfNull(collection);
        return collection.Count > 0
            ? collection[Random.Shared.Next(collection.Count)]
            : throw new ArgumentException("Collection was empty!");
    }

    /// <summary>Whether both hold the same elements, each as often, in any order.</summary>
    public static bool HasSameContents<T>(ICollection<T>? a, ICollection<T>? b)
        where T : notnull
    {
        if (ReferenceEquals(a, b))
        {
            return true;
        }

        if (a is null || b is null || a.Count != b.Count)
        {
            return false;
        }

        // Counts down what is left of each element: for 1, 1, 2 against 1, 2, 2 the tally starts
        // as two 1s and one 2, and the second 2 finds 0, so the answer is false.
        var left = new Dictionary<T, int>(a.Count);

        foreach (var element in a)
        {
            left[element] = left.GetValueOrDefault(element) + 1;
        }

        foreach (var element in b)
        {
            var count = left.GetValueOrDefault(element);

            if (count == 0)
            {
                return false;
            }

            left[element] = count - 1;
        }

        // As the counts were equal at the start and each element of b used up one of a, nothing
        // can be left over.
        return true;
    }
}
