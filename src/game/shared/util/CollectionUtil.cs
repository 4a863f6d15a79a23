/*
 * Picks an element at random, with equal chances for each index; a null or empty collection
 * throws.
 */
namespace vantrel.util;

public static class CollectionUtil
{
    public static T GetRandom<T>(this IList<T> collection)
    {
        ArgumentNullException.ThrowIfNull(collection);
        return collection.Count > 0
            ? collection[Random.Shared.Next(collection.Count)]
            : throw new ArgumentException("Collection was empty!");
    }
}
