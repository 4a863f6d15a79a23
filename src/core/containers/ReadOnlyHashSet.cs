/*
 * Forwards reads to a HashSet and refuses writes, which exist only as explicit members of
 * ICollection. The static type of the argument picks the constructor. A HashSet is wrapped as it
 * is, while the same set passed as IEnumerable is copied.
 */
using System.Collections;

namespace vrk.core.containers;

/// <summary>A view of a set. One that is made from a hash set is live, any other has a copy of the data.</summary>
public class ReadOnlyHashSet<T>(HashSet<T>? source) : ICollection<T>, IReadOnlyCollection<T>
{
    private readonly HashSet<T> source = source ?? [];

    /// <summary>
    /// The argument is named because only the primary constructor has a parameter called source; a
    /// bare null would fit several overloads.
    /// </summary>
    public ReadOnlyHashSet()
        : this(source: null)
    {
    }

    public ReadOnlyHashSet(IEnumerable<T> data)
        : this(new HashSet<T>(data))
    {
    }

    public ReadOnlyHashSet(params T[] data)
        : this(new HashSet<T>(data))
    {
    }

    /// <summary>
    /// Values that the comparer holds equal collapse into one, so Count can be less than the number
    /// of arguments.
    /// </summary>
    public ReadOnlyHashSet(IEqualityComparer<T> comparer, params T[] data)
        : this(new HashSet<T>(data, comparer))
    {
    }

    public int Count => source.Count;

    public bool IsReadOnly => true;

    protected static NotSupportedException ReadOnlyException => new("Write operations not supported.");

    public bool Contains(T item) => source.Contains(item);

    public bool SetEquals(IEnumerable<T> other) => source.SetEquals(other);

    public void CopyTo(T[] array, int arrayIndex) => source.CopyTo(array, arrayIndex);

    public HashSet<T>.Enumerator GetEnumerator() => source.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection<T>.Add(T item) => throw ReadOnlyException;

    void ICollection<T>.Clear() => throw ReadOnlyException;

    bool ICollection<T>.Remove(T item) => throw ReadOnlyException;
}
