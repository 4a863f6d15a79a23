using System.Collections;
using vrk.core.pooling;

namespace vrk.core.containers;

/// <summary>
/// A list that views can watch. Changes between two reads of <see cref="Version"/> count as one step; assigning what is
/// there already is no change. <see cref="MarkDirty"/> and sorting step at once.
/// </summary>
public partial class VersionedList<T> : IVersionedList<T>
{
    /// <summary>Null for the default equality, which the compiler can then inline.</summary>
    private readonly IEqualityComparer<T>? comparer;

    /// <summary>Whether nothing but a plain assignment happens where an item is set. Loops over long lists rely on its speed.</summary>
    private readonly bool isPlain;

    // An array, not a List: every read and write would be checked twice.
    private T[] items;
    private int count;

    private VersionCounter versions;

    /// <summary>Counts every change, so that a running enumeration notices.</summary>
    private int changes;

    private ReadOnlyVersionedList<T>? readOnly;

    /// <param name="comparer">Tells whether an assignment changes an item. Searches use the type's own equality.</param>
    public VersionedList(IEqualityComparer<T>? comparer = null)
        : this(null, comparer)
    {
    }

    public VersionedList(IEnumerable<T>? items, IEqualityComparer<T>? comparer = null)
    {
        this.items = items is null ? [] : [.. items];
        this.comparer = comparer;
        isPlain = comparer is null;
        count = this.items.Length;
    }

    /// <param name="items">The first items.</param>
    /// <param name="isPlain">False for a list that overrides <see cref="setItem"/>.</param>
    private protected VersionedList(IEnumerable<T>? items, bool isPlain)
        : this(items) => this.isPlain = isPlain;

    public virtual ulong Version => versions.Version;

    public ReadOnlyVersionedList<T> AsReadOnly => readOnly ??= new ReadOnlyVersionedList<T>(this);

    public int Count => count;

    public bool IsReadOnly => false;

    private Span<T> Items => items.AsSpan(0, count);

    public T this[int index]
    {
        get
        {
            checkIndex(index, count);
            return items[index];
        }

        set
        {
            checkIndex(index, count);

            if (!isPlain)
            {
                setItem(index, value);
            }
            else if (!EqualityComparer<T>.Default.Equals(items[index], value))
            {
                items[index] = value;
                note();
            }
        }
    }

    public void MarkDirty() => versions.Step();

    public void Add(T item)
    {
        makeRoom(1);
        items[count++] = item;
        note();
    }

    public void AddRange(IEnumerable<T> added)
    {
        // Copied first: they may be computed from this very list.
        using var copy = PooledList<T>.Get();
        copy.AddRange(added);
        append(copy);
    }

    public void Insert(int index, T item)
    {
        checkIndex(index, count + 1);
        makeRoom(1);
        Array.Copy(items, index, items, index + 1, count - index);
        items[index] = item;
        count++;
        note();
    }

    public virtual bool Remove(T item)
    {
        var index = IndexOf(item);

        if (index < 0)
        {
            return false;
        }

        removeAt(index);
        return true;
    }

    public virtual void RemoveAt(int index)
    {
        checkIndex(index, count);
        removeAt(index);
    }

    public virtual void Clear()
    {
        if (count > 0)
        {
            Items.Clear();
            count = 0;
            note();
        }
    }

    /// <summary>Replaces all items, unless they are equal one by one. Null empties the list.</summary>
    public virtual void Set(IList<T>? contents)
    {
        if (contents is null ? count > 0 : !matches(contents))
        {
            replace(contents ?? []);
        }
    }

    /// <inheritdoc cref="Set(IList{T})"/>
    /// <remarks>The sequence may be walked twice, and must give the same items both times.</remarks>
    public virtual void Set(IEnumerable<T>? contents)
    {
        if (contents is null ? count > 0 : !matches(contents))
        {
            replace(contents ?? []);
        }
    }

    /// <summary>Equal items may change places, as in every sort here.</summary>
    public void Sort() => Sort(Comparer<T>.Default);

    public void Sort(Comparison<T> comparison)
    {
        Items.Sort(comparison);
        changes++;
        MarkDirty();
    }

    public void Sort(IComparer<T> order) => Sort(order.Compare);

    public int IndexOf(T item) => Array.IndexOf(items, item, 0, count);

    public bool Contains(T item) => IndexOf(item) >= 0;

    public void CopyTo(T[] array, int arrayIndex) => Array.Copy(items, 0, array, arrayIndex, count);

    public T[] ToArray() => Items.ToArray();

    public List<T> GetRange(int index, int count) => [.. Items.Slice(index, count)];

    public List<T> FindAll(Predicate<T> match)
    {
        var found = new List<T>();

        foreach (var item in this)
        {
            if (match(item))
            {
                found.Add(item);
            }
        }

        return found;
    }

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private protected virtual void setItem(int index, T value)
    {
        if (!same(items[index], value))
        {
            items[index] = value;
            note();
        }
    }

    private static void checkIndex(int index, int end)
    {
        if ((uint)index >= (uint)end)
        {
            refuse(index);
        }
    }

    private static void refuse(int index) =>
        throw new ArgumentOutOfRangeException(nameof(index), index, "The list has no item there.");

    private void note()
    {
        changes++;
        versions.MarkDirty();
    }

    private void makeRoom(int more)
    {
        if (count + more > items.Length)
        {
            Array.Resize(ref items, Math.Max(count + more, Math.Max(4, count * 2)));
        }
    }

    private void removeAt(int index)
    {
        count--;
        Array.Copy(items, index + 1, items, index, count - index);
        items[count] = default!;
        note();
    }

    private bool same(T stored, T offered) =>
        comparer is null ? EqualityComparer<T>.Default.Equals(stored, offered) : comparer.Equals(stored, offered);

    private bool matches(IList<T> contents)
    {
        if (contents.Count != count)
        {
            return false;
        }

        for (var i = 0; i < count; i++)
        {
            if (!same(items[i], contents[i]))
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
            if (i == count || !same(items[i], item))
            {
                return false;
            }

            i++;
        }

        return i == count;
    }

    private void replace(IEnumerable<T> contents)
    {
        // Copied first: the new contents may be computed from this very list.
        using var copy = PooledList<T>.Get();
        copy.AddRange(contents);
        Items.Clear();
        count = 0;
        append(copy);
    }

    private void append(List<T> added)
    {
        makeRoom(added.Count);
        added.CopyTo(items, count);
        count += added.Count;
        note();
    }
}
