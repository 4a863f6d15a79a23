namespace vrk.core.util;

/// <summary>Compares dictionaries by what they hold.</summary>
public static class DictionaryUtil
{
    /// <summary>Whether both hold equal pairs in the same order. The same pairs in another order count as different.</summary>
    public static bool DictionaryEquals<K, V>(IDictionary<K, V>? left, IDictionary<K, V>? right)
    {
        if (ReferenceEquals(left, right))
        {
            return true;
        }

        return left is not null && right is not null && left.Count == right.Count
            && left.Zip(right).All(static pairs => same(pairs.First, pairs.Second));
    }

    private static bool same<K, V>(KeyValuePair<K, V> left, KeyValuePair<K, V> right) =>
        EqualityComparer<K>.Default.Equals(left.Key, right.Key) && EqualityComparer<V>.Default.Equals(left.Value, right.Value);
}
