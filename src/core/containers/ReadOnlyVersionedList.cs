/*
 * Sends reads through the Source property, which calls updateItems first and then hands out the
 * wrapped list. A subclass such as FilteredVersionedList overrides that hook to rebuild its items
 * on demand; here it does nothing. The view keeps no version of its own but passes on that of the
 * list.
 */
namespace vrk.core.containers;

/// <summary>A live view of a versioned list for those who only read. Writing fails.</summary>
public class ReadOnlyVersionedList<T> : IVersionedList<T>
{
    private readonly VersionedList<T> source;

    /// <summary>
    /// The cast picks the overload for the list; a bare null would fit three of them.
    /// </summary>
    public ReadOnlyVersionedList()
        : this((VersionedList<T>?)null)
    {
    }

    /// <summary>Shows a copy of the items.</summary>
    public ReadOnlyVersionedList(IEnumerable<T>? items)
        : this(new VersionedList<T>(items))
    {
    }

    /// <summary>Shows the same list as the other view.</summary>
    public ReadOnlyVersionedList(ReadOnlyVersionedList<T>? view)
        : this(view?.source)
    {
    }

    public ReadOnlyVersionedList(VersionedList<T>? source) => this.source = source ?? new VersionedList<T>();

    public virtual ulong Version => Source.Version;

    public ReadOnlyVersionedList<T> AsReadOnly => this;

    public int Count => Source.Count;

    public bool IsReadOnly => true;

    private VersionedList<T> Source
    {
        get
        {
            // An override must not read through this property or the public members that use it,
            // since that would call updateItems again from within itself.
            updateItems();
            return source;
        }
    }

    public T this[int index] => Source[index];

    T IList<T>.this[int index]
    {
        get => this[index];
        set => throw new NotSupportedException();
    }

    /// <summary>
    /// Goes to the field, so nothing is refreshed here. In FilteredVersionedList it moves the
    /// version of the result, and the next read filters anew.
    /// </summary>
    public void MarkDirty() => source.MarkDirty();

    public int IndexOf(T item) => Source.IndexOf(item);

    public bool Contains(T item) => Source.Contains(item);

    public void CopyTo(T[] array, int arrayIndex) => Source.CopyTo(array, arrayIndex);

    public T[] ToArray() => Source.ToArray();

    /// <summary>
    /// Refreshes once, when the walk begins, not at each step.
    /// </summary>
    public VersionedList<T>.Enumerator GetEnumerator() => Source.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection<T>.Add(T item) => throw new NotSupportedException();

    void IList<T>.Insert(int index, T item) => throw new NotSupportedException();

    bool ICollection<T>.Remove(T item) => throw new NotSupportedException();

    void IList<T>.RemoveAt(int index) => throw new NotSupportedException();

    void ICollection<T>.Clear() => throw new NotSupportedException();

    /// <summary>Runs before every read, for views whose items are worked out from something else.</summary>
    protected virtual void updateItems()
    {
    }
}
