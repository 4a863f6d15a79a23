using vrk.core.pooling;

/// <summary>
/// A list that views can watch. Changes between two reads of <see cref="Version"/> count as one step; assigning what is
/// there already is no change. <see cref="MarkDirty"/> and sorting step at once.
/// </summary>
public class VersionedList<T> : IVersionedList<T>
{
    private readonly List<T> data;

    /// <summary>Null for the default equality, which the compiler can then inline.</summary>
    private readonly IEqualityComparer<T>? comparer;

    private ulong version = 1;
    private bool dirty;
    private ReadOnlyVersionedList<T>? readOnly;

    /// <param name="comparer">Tells whether an assignment changes an item. Searches use the type's own equality.</param>
    public VersionedList(IEqualityComparer<T>? comparer = null)
        : this(null, comparer)
    {
    }

    public VersionedList(IEnumerable<T>? items, IEqualityComparer<T>? comparer = null)
    {
        data = items is null ? [] : [.. items];
        this.comparer = comparer;
    }

    public virtual ulong Version
    {
        get
        {
            if (dirty)
            {
                dirty = false;
                version++;
            }

            return version;
        }
    }

    public ReadOnlyVersionedList<T> AsReadOnly => readOnly ??= new ReadOnlyVersionedList<T>(this);

    public int Count => data.Count;

    public bool IsReadOnly => false;

    public virtual T this[int index]
    {
        get => data[index];
        set
        {
            if (!same(data[index], value))
            {
                data[index] = value;
                dirty = true;
            }
        }
    }

    public void MarkDirty() => version++;

    public void Add(T item)
    {
        data.Add(item);
        dirty = true;
    }

    public void AddRange(IEnumerable<T> items)
    {
        data.AddRange(items);
        dirty = true;
    }

    public void Insert(int index, T item)
    {
        data.Insert(index, item);
        dirty = true;
    }

    public virtual bool Remove(T item)
    {
        var removed = data.Remove(item);
        dirty |= removed;
        return removed;
    }

    public virtual void RemoveAt(int index)
    {
        data.RemoveAt(index);
        dirty = true;
    }

    public virtual void Clear()
    {
        if (data.Count > 0)
        {
            data.Clear();
            dirty = true;
        }
    }

    /// <summary>Replaces all items, unless they are equal one by one. Null empties the list.</summary>
    public virtual void Set(IList<T>? contents)
    {
        if (contents is null ? data.Count > 0 : !matches(contents))
        {
            replace(contents ?? []);
        }
    }

    /// <inheritdoc cref="Set(IList{T})"/>
    /// <remarks>The sequence may be walked twice, and must give the same items both times.</remarks>
    public virtual void Set(IEnumerable<T>? contents)
    {
        if (contents is null ? data.Count > 0 : !matches(contents))
        {
            replace(contents ?? []);
        }
    }

    /// <summary>Equal items may change places, as in every sort here.</summary>
    public void Sort() => Sort(Comparer<T>.Default);

    public void Sort(Comparison<T> comparison)
    {
        data.Sort(comparison);
        MarkDirty();
    }

    public void Sort(IComparer<T> order)
    {
        data.Sort(order);
        MarkDirty();
    }

    public int IndexOf(T item) => data.IndexOf(item);

    public bool Contains(T item) => data.Contains(item);

    public void CopyTo(T[] array, int arrayIndex) => data.CopyTo(array, arrayIndex);

    public T[] ToArray() => data.ToArray();

    public List<T> GetRange(int index, int count) => data.GetRange(index, count);

    public List<T> FindAll(Predicate<T> match) => data.FindAll(match);

    public List<T>.Enumerator GetEnumerator() => data.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();

    private bool same(T stored, T offered) =>
        comparer is null ? EqualityComparer<T>.Default.Equals(stored, offered) : comparer.Equals(stored, offered);

    private bool matches(IList<T> contents)
    {
        if (contents.Count != data.Count)
        {
            return false;
        }

        for (var i = 0; i < data.Count; i++)
        {
            if (!same(data[i], contents[i]))
            {
                return false;
            }
        }

        return true;
    }

    private bool matches(IEnumerable<T> contents)
    {
        var i = 0;

        foreach (var item in contents)
        {
            if (i == data.Count || !same(data[i], item))
            {
                return false;
            }

            i++;
        }

        return i == data.Count;
    }

    private void replace(IEnumerable<T> contents)
    {
        // Copied first: the new contents may be computed from this very list.
        using var copy = PooledList<T>.Get();
        copy.AddRange(contents);
        data.Clear();
        data.AddRange(copy);
        dirty = true;
    }
}
