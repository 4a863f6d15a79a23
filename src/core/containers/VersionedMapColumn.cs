/*
 * Projects each pair of a map to one part of it through a delegate and stores no items itself, so
 * counting, searching and walking all go back to the map. Walking wraps the map's own enumerator,
 * whose version check makes this walk fail too once the map has changed.
 */
using System.Collections;

namespace vrk.core.containers;

/// <summary>The keys or the values of a versioned map: live, in the map's order, read-only.</summary>
public sealed class VersionedMapColumn<K, V, T> : ICollection<T>
    where K : notnull
{
    private readonly VersionedMap<K, V> map;
    private readonly Func<KeyValuePair<K, V>, T> part;
    /// <summary>
    /// Handed in because the cost differs: for keys it is a hash lookup, for values a walk over all
    /// pairs.
    /// </summary>
    private readonly Func<T, bool> contains;

    internal VersionedMapColumn(VersionedMap<K, V> map, Func<KeyValuePair<K, V>, T> part, Func<T, bool> contains)
    {
        this.map = map;
        this.part = part;
        this.contains = contains;
    }

    public int Count => map.Count;

    public bool IsReadOnly => true;

    public bool Contains(T item) => contains(item);

    public void CopyTo(T[] array, int arrayIndex)
    {
        ArgumentNullException.ThrowIfNull(array);

        // Checked before the first write, so a refused call leaves the array untouched. With 5
        // slots, index 3 and 3 items, 5 - 3 = 2 is too few and it throws.
        if (arrayIndex < 0 || array.Length - arrayIndex < Count)
        {
            throw new ArgumentException("The items do not fit into the array.");
        }

        foreach (var item in this)
        {
            array[arrayIndex++] = item;
        }
    }

    public Enumerator GetEnumerator() => new(map.GetEnumerator(), part);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection<T>.Add(T item) => throw new NotSupportedException();

    bool ICollection<T>.Remove(T item) => throw new NotSupportedException();

    void ICollection<T>.Clear() => throw new NotSupportedException();

    public struct Enumerator : IEnumerator<T>
    {
        private readonly Func<KeyValuePair<K, V>, T> part;
        /// <summary>
        /// Must not be readonly: MoveNext would then advance a temporary copy of this struct, and
        /// the walk would never get on.
        /// </summary>
        private VersionedMap<K, V>.Enumerator pairs;

        internal Enumerator(VersionedMap<K, V>.Enumerator pairs, Func<KeyValuePair<K, V>, T> part)
        {
            this.pairs = pairs;
            this.part = part;
        }

        public readonly T Current => part(pairs.Current);

        readonly object? IEnumerator.Current => Current;

        public bool MoveNext() => pairs.MoveNext();

        public readonly void Dispose()
        {
        }

        readonly void IEnumerator.Reset() => throw new NotSupportedException();
    }
}
