/*
 * Fixes the key type of Dictionary to int and forwards its constructor arguments unchanged;
 * without a comparer the default equality of int applies.
 */
namespace vrk.core.containers;

/// <summary>A dictionary keyed by integer.</summary>
public class IntDictionary<TValue> : Dictionary<int, TValue>
{
    public IntDictionary()
    {
    }

    /// <summary>
    /// Copies the pairs; later writes to the given dictionary do not show here.
    /// </summary>
    public IntDictionary(IDictionary<int, TValue> dictionary)
        : base(dictionary)
    {
    }

    public IntDictionary(IEqualityComparer<int> comparer)
        : base(comparer)
    {
    }

    public IntDictionary(int capacity)
        : base(capacity)
    {
    }

    public IntDictionary(IDictionary<int, TValue> dictionary, IEqualityComparer<int> comparer)
        : base(dictionary, comparer)
    {
    }

    public IntDictionary(int capacity, IEqualityComparer<int> comparer)
        : base(capacity, comparer)
    {
    }
}
