namespace vrk.core.util;

/// <summary>Sequence operations. Where the standard library has one of the same name, these are no extensions.</summary>
public static class VRKLinq
{
    /// <summary>A new map of the pairs that satisfy the predicate; null for a null map.</summary>
    public static Dictionary<TKey, TValue>? Where<TKey, TValue>(
        IDictionary<TKey, TValue>? map, Func<KeyValuePair<TKey, TValue>, bool> predicate)
        where TKey : notnull
    {
        if (map is null)
        {
            return null;
        }

        var found = new Dictionary<TKey, TValue>(map.Count);

        foreach (var pair in map)
        {
            if (predicate(pair))
            {
                found.Add(pair.Key, pair.Value);
            }
        }

        return found;
    }

    /// <summary>Combines the elements at equal positions. Ends with the shorter sequence.</summary>
    public static IEnumerable<TResult> Zip<TFirst, TSecond, TResult>(
        IEnumerable<TFirst> first, IEnumerable<TSecond> second, Func<TFirst, TSecond, TResult> resultSelector) =>
        Enumerable.Zip(first, second, resultSelector);

    /// <inheritdoc cref="Zip{TFirst,TSecond,TResult}"/>
    public static IEnumerable<(TFirst First, TSecond Second)> Zip<TFirst, TSecond>(
        IEnumerable<TFirst> first, IEnumerable<TSecond> second) => Enumerable.Zip(first, second);

    /// <inheritdoc cref="Zip{TFirst,TSecond,TResult}"/>
    public static IEnumerable<TResult> Zip<TFirst, TSecond, TThird, TResult>(
        IEnumerable<TFirst> first,
        IEnumerable<TSecond> second,
        IEnumerable<TThird> third,
        Func<TFirst, TSecond, TThird, TResult> resultSelector)
    {
        var triples = Enumerable.Zip(first, second, third);
        ArgumentNullException.ThrowIfNull(resultSelector);
        return triples.Select(triple => resultSelector(triple.First, triple.Second, triple.Third));
    }

    /// <inheritdoc cref="Zip{TFirst,TSecond,TResult}"/>
    public static IEnumerable<(TFirst First, TSecond Second, TThird Third)> Zip<TFirst, TSecond, TThird>(
        IEnumerable<TFirst> first, IEnumerable<TSecond> second, IEnumerable<TThird> third) =>
        Enumerable.Zip(first, second, third);

    /// <summary>Calls back for each element; not at all for a null sequence.</summary>
    public static void ForEach<T>(this IEnumerable<T>? sequence, Action<T> callback)
    {
        if (sequence is null)
        {
            return;
        }

        if (callback is null)
        {
            throw new ArgumentNullException();
        }

        foreach (var element in sequence)
        {
            callback(element);
        }
    }
}
