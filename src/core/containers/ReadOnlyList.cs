/*
 * Sends reads to the wrapped list, except walking, which goes through a delegate that returns the
 * struct enumerator of List. IList alone could only give an enumerator behind an interface. Both
 * must stand for the same items, or an index and a walk would disagree.
 */
using System.Collections;

namespace vrk.core.containers;

public delegate List<T>.Enumerator EnumeratorDelegate<T>();

/// <summary>A live view of a list that its owner keeps writing. Walking it allocates nothing.</summary>
public sealed class ReadOnlyList<T>(IList<T> list, EnumeratorDelegate<T> getEnumerator) : IList<T>, IReadOnlyList<T>
{
    /// <summary>
    /// The method group binds to this very list, so both arguments agree and later writes show in a
    /// new walk.
    /// </summary>
    public ReadOnlyList(List<T> list)
        : this(list, list.GetEnumerator)
    {
    }

    public int Count => list.Count;

    public bool IsReadOnly => true;

    public T this[int index] => list[index];

    T IList<T>.this[int index]
    {
        get => list[index];
        set => throw new NotSupportedException();
    }

    public int IndexOf(T item) => list.IndexOf(item);

    public bool Contains(T item) => list.Contains(item);

    public void CopyTo(T[] array, int arrayIndex) => list.CopyTo(array, arrayIndex);

    public List<T>.Enumerator GetEnumerator() => getEnumerator();

    /// <summary>
    /// Boxes the struct, so only foreach over the class itself goes without that allocation.
    /// </summary>
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void IList<T>.Insert(int index, T item) => throw new NotSupportedException();

    void IList<T>.RemoveAt(int index) => throw new NotSupportedException();

    void ICollection<T>.Add(T item) => throw new NotSupportedException();

    void ICollection<T>.Clear() => throw new NotSupportedException();

    bool ICollection<T>.Remove(T item) => throw new NotSupportedException();
}
