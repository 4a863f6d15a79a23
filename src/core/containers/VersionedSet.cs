using vrk.core.pooling;

namespace vrk.core.containers;

/// <summary>
/// A set that views can watch. All changes of its membership between two reads of <see cref="Version"/> count as one
/// step; an operation that leaves the members as they were is no change.
/// </summary>
public class VersionedSet<T> : IVersionedSet<T>
{
    private readonly HashSet<T> data;
    private VersionCounter versions;

    /// <summary>Counts every change, so that a running enumeration notices removals too.</summary>
    private int changes;

    private ReadOnlyVersionedSet<T>? readOnly;

    public VersionedSet(IEqualityComparer<T>? comparer = null) => data = new HashSet<T>(comparer);

    public VersionedSet(IEnumerable<T> members, IEqualityComparer<T>? comparer = null) => data = new HashSet<T>(members, comparer);

    public virtual ulong Version => versions.Version;

    /// <summary>A live view of the same members for those who only read.</summary>
    public ReadOnlyVersionedSet<T> AsReadOnly => readOnly ??= new ReadOnlyVersionedSet<T>(this);

    public int Count => data.Count;

    public bool IsReadOnly => false;

    /// <returns>Whether the item is new.</returns>
    public bool Add(T item) => note(data.Add(item));

    void ICollection<T>.Add(T item) => Add(item);

    /// <returns>Whether the item was a member.</returns>
    public virtual bool Remove(T item) => note(data.Remove(item));

    public virtual void Clear()
    {
        if (data.Count > 0)
        {
            data.Clear();
            note(true);
        }
    }

    /// <summary>Replaces the members. The sequence may be walked twice, and must give the same items both times.</summary>
    /// <returns>Whether the members changed.</returns>
    public virtual bool Set(IEnumerable<T> members)
    {
        if (data.SetEquals(dataOf(members)))
        {
            return false;
        }

        // Copied first: the new members may be computed from this very set.
        using var copy = PooledList<T>.Get();
        copy.AddRange(members);
        data.Clear();

        foreach (var member in copy)
        {
            data.Add(member);
        }

        return note(true);
    }

    public bool Set(params T[] members) => Set((IEnumerable<T>)members);

    public void UnionWith(IEnumerable<T> other)
    {
        var before = data.Count;
        data.UnionWith(dataOf(other));
        note(data.Count != before);
    }

    public virtual void ExceptWith(IEnumerable<T> other)
    {
        var before = data.Count;
        data.ExceptWith(dataOf(other));
        note(data.Count != before);
    }

    public virtual void IntersectWith(IEnumerable<T> other)
    {
        var before = data.Count;
        data.IntersectWith(dataOf(other));
        note(data.Count != before);
    }

    public bool Contains(T item) => data.Contains(item);

    public bool Overlaps(IEnumerable<T> other) => data.Overlaps(dataOf(other));

    public bool IsSubsetOf(IEnumerable<T> other) => data.IsSubsetOf(dataOf(other));

    public bool IsProperSubsetOf(IEnumerable<T> other) => data.IsProperSubsetOf(dataOf(other));

    public bool IsSupersetOf(IEnumerable<T> other) => data.IsSupersetOf(dataOf(other));

    public bool IsProperSupersetOf(IEnumerable<T> other) => data.IsProperSupersetOf(dataOf(other));

    public void CopyTo(T[] array, int arrayIndex) => data.CopyTo(array, arrayIndex);

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Set operations are much quicker between two hash sets than with any other sequence.</summary>
    private static IEnumerable<T> dataOf(IEnumerable<T> other) => other is VersionedSet<T> set ? set.data : other;

    private bool note(bool changed)
    {
        if (changed)
        {
            versions.MarkDirty();
            changes++;
        }

        return changed;
    }

    /// <summary>Walks the members in no particular order. Fails once the membership has changed.</summary>
    public struct Enumerator : IEnumerator<T>
    {
        private readonly VersionedSet<T> set;
        private readonly int changes;
        private HashSet<T>.Enumerator members;

        internal Enumerator(VersionedSet<T> set)
        {
            this.set = set;
            changes = set.changes;
            members = set.data.GetEnumerator();
        }

        public readonly T Current => members.Current;

        readonly object? System.Collections.IEnumerator.Current => Current;

        public bool MoveNext() =>
            changes == set.changes
                ? members.MoveNext()
                : throw new InvalidOperationException("The set was changed while it was walked.");

        public readonly void Dispose()
        {
        }

        void System.Collections.IEnumerator.Reset() => throw new NotSupportedException();
    }
}
