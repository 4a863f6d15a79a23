/*
 * Passes its arguments on to Dictionary and adds nothing but the choice of comparer, so hashing
 * and lookups work as GuidComparer defines them unless the caller brings another.
 */
namespace vrk.core.containers;

/// <summary>A dictionary keyed by GUID. Without a comparer it uses the shared <see cref="GuidComparer"/>.</summary>
public class GuidDictionary<TValue> : Dictionary<Guid, TValue>
{
    public GuidDictionary()
        : base(GuidComparer.Comparer)
    {
    }

    /// <summary>
    /// Copies the pairs, so later writes to the given dictionary do not show here.
    /// </summary>
    public GuidDictionary(IDictionary<Guid, TValue> dictionary)
        : base(dictionary, GuidComparer.Comparer)
    {
    }

    public GuidDictionary(IEqualityComparer<Guid> comparer)
        : base(comparer)
    {
    }

    public GuidDictionary(int capacity)
        : base(capacity, GuidComparer.Comparer)
    {
    }

    public GuidDictionary(IDictionary<Guid, TValue> dictionary, IEqualityComparer<Guid> comparer)
        : base(dictionary, comparer)
    {
    }

    public GuidDictionary(int capacity, IEqualityComparer<Guid> comparer)
        : base(capacity, comparer)
    {
    }
}
