/*
 * Holds nothing but a reference to a VersionedSet, to which reads and the version go directly. Two
 * views of the same set therefore report the same version. Writes can be tried only through
 * ICollection, as Add, Remove and Clear are explicit, and are refused at run time.
 */
namespace vrk.core.containers;

/// <summary>A live view of a versioned set for those who only read. Writing fails.</summary>
public sealed class ReadOnlyVersionedSet<T> : IVersionedSet<T>
{
    private readonly VersionedSet<T> source;

    /// <summary>
    /// The cast tells the constructor for a set from those for a view or a sequence, which null
    /// would fit as well.
    /// </summary>
    public ReadOnlyVersionedSet()
        : this((VersionedSet<T>?)null)
    {
    }

    /// <summary>Shows a copy of the members.</summary>
    public ReadOnlyVersionedSet(IEnumerable<T> members)
        : this(new VersionedSet<T>(members))
    {
    }

    /// <summary>Shows the same set as the other view.</summary>
    public ReadOnlyVersionedSet(ReadOnlyVersionedSet<T>? view)
        : this(view?.source)
    {
    }

    /// <summary>
    /// Shares the set with its owner; null is replaced by a new empty one.
    /// </summary>
    public ReadOnlyVersionedSet(VersionedSet<T>? source) => this.source = source ?? new VersionedSet<T>();

    public ulong Version => source.Version;

    public int Count => source.Count;

    public bool IsReadOnly => true;

    private static NotSupportedException ReadOnlyException => new("Write operations not supported.");

    public bool Contains(T item) => source.Contains(item);

    public void CopyTo(T[] array, int arrayIndex) => source.CopyTo(array, arrayIndex);

    public VersionedSet<T>.Enumerator GetEnumerator() => source.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection<T>.Add(T item) => throw ReadOnlyException;

    bool ICollection<T>.Remove(T item) => throw ReadOnlyException;

    void ICollection<T>.Clear() => throw ReadOnlyException;
}
