/*
 * Shuffles lists, adds or removes many items of a collection in place, and searches arrays. The
 * union overloads send each item through addNew, while the except overloads call Remove directly.
 * Indexing a list, or walking a HashSet by its concrete type, avoids the enumerator object that a
 * loop over IEnumerable would allocate.
 */
namespace vrk.core.util;

public static class ListUtil
{
    /// <summary>Puts the items into a random order; always the same one for the same seed.</summary>
    public static void Shuffle<T>(this IList<T> list, int? seed = null)
    {
        var random = seed is { } given ? new Random(given) : Random.Shared;

        // Settles the last open place in each round. With four items, n runs 4, 3, 2: index 3 gets
        // one of all four, index 2 one of the remaining three, and so on. Lists of none or one are
        // left alone.
        for (var n = list.Count; n > 1; n--)
        {
            // Next excludes n, so k can equal n - 1 and the item stays put; without that chance
            // the orders would not be equally likely.
            var k = random.Next(n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    /// <summary>Adds what the collection does not hold yet.</summary>
    public static void NonAllocatingUnionWith<T>(this ICollection<T> collection, IList<T> other)
    {
        for (var i = 0; i < other.Count; i++)
        {
            addNew(collection, other[i]);
        }
    }

    /// <inheritdoc cref="NonAllocatingUnionWith{T}(ICollection{T},IList{T})"/>
    public static void NonAllocatingUnionWith<T>(this ICollection<T> collection, HashSet<T> other)
    {
        foreach (var item in other)
        {
            addNew(collection, item);
        }
    }

    /// <inheritdoc cref="NonAllocatingUnionWith{T}(ICollection{T},IList{T})"/>
    public static void NonAllocatingUnionWith<T>(this ICollection<T> collection, VersionedSet<T> other)
    {
        foreach (var item in other)
        {
            addNew(collection, item);
        }
    }

    /// <summary>Removes one occurrence for each element of the other.</summary>
    public static void NonAllocatingExceptWith<T>(this ICollection<T> collection, IList<T> other)
    {
        for (var i = 0; i < other.Count; i++)
        {
            // A list [1, 1, 2] without [1] becomes [1, 2]. Items that the collection lacks change
            // nothing.
            collection.Remove(other[i]);
        }
    }

    /// <inheritdoc cref="NonAllocatingExceptWith{T}(ICollection{T},IList{T})"/>
    public static void NonAllocatingExceptWith<T>(this ICollection<T> collection, HashSet<T> other)
    {
        foreach (var item in other)
        {
            collection.Remove(item);
        }
    }

    /// <inheritdoc cref="NonAllocatingExceptWith{T}(ICollection{T},IList{T})"/>
    public static void NonAllocatingExceptWith<T>(this ICollection<T> collection, VersionedSet<T> other)
    {
        foreach (var item in other)
        {
            collection.Remove(item);
        }
    }

    /// <returns>The first index of an equal item, or -1.</returns>
    public static int NonAllocatingIndexOf<T>(this T[] array, T item, IEqualityComparer<T> comparer)
    {
        for (var i = 0; i < array.Length; i++)
        {
            if (comparer.Equals(array[i], item))
            {
                return i;
            }
        }

        return -1;
    }

    public static bool ArrayContains<T>(this T[] array, T item, IEqualityComparer<T> comparer) =>
        array.NonAllocatingIndexOf(item, comparer) != -1;

    /// <summary>
    /// Compares with the default equality of the type, where the other overload asks the given
    /// comparer.
    /// </summary>
    public static bool ArrayContains<T>(this T[] array, T item) => Array.IndexOf(array, item) >= 0;

    private static void addNew<T>(ICollection<T> collection, T item)
    {
        // Looks again before each addition, so repeats in the source enter once: [1] with [2, 2]
        // becomes [1, 2]. On a List each look is a linear search.
        if (!collection.Contains(item))
        {
            collection.Add(item);
        }
    }
}
