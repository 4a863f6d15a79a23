using System.Collections;

namespace vrk.core.containers;

/// <summary>
/// A dictionary that views can watch. Every call that really changes it raises the version by one, at once; writing an
/// equal value is no change. Pairs are walked in the order in which their keys came, but a new key takes the place of
/// the last one removed.
/// </summary>
public sealed class VersionedMap<K, V> : IVersionedMap<K, V>
    where K : notnull
{
    private readonly Dictionary<K, V> data;
    private ReadOnlyVersionedMap<K, V>? readOnly;
    private VersionedMapColumn<K, V, K>? keys;
    private VersionedMapColumn<K, V, V>? values;

    public VersionedMap() => data = [];

    public VersionedMap(IEqualityComparer<K>? comparer) => data = new Dictionary<K, V>(comparer);

    /// <summary>Copies the pairs.</summary>
    public VersionedMap(IDictionary<K, V> source) => data = new Dictionary<K, V>(source);

    /// <summary>Copies the pairs; of several with equal keys the last one counts.</summary>
    public VersionedMap(IEnumerable<KeyValuePair<K, V>>? source)
    {
        data = [];
        fill(source ?? []);
    }

    /// <summary>Copies the pairs, if any. Keys that the comparer finds equal are an error.</summary>
    public VersionedMap(IDictionary<K, V>? source, IEqualityComparer<K>? comparer) =>
        data = source is null ? new Dictionary<K, V>(comparer) : new Dictionary<K, V>(source, comparer);

    public ulong Version { get; private set; } = 1;

    /// <summary>A live view of the same pairs for those who only read.</summary>
    public ReadOnlyVersionedMap<K, V> AsReadOnly => readOnly ??= new ReadOnlyVersionedMap<K, V>(this);

    public int Count => data.Count;

    public bool IsReadOnly => false;

    /// <summary>Live: it follows later changes.</summary>
    public VersionedMapColumn<K, V, K> Keys => keys ??= new(this, static pair => pair.Key, ContainsKey);

    /// <inheritdoc cref="Keys"/>
    public VersionedMapColumn<K, V, V> Values => values ??= new(this, static pair => pair.Value, ContainsValue);

    ICollection<K> IDictionary<K, V>.Keys => Keys;

    ICollection<V> IDictionary<K, V>.Values => Values;

    public V this[K key]
    {
        get => data[key];
        set
        {
            if (!ContainsPair(key, value))
            {
                data[key] = value;
                markDirty();
            }
        }
    }

    public void Add(K key, V value)
    {
        data.Add(key, value);
        markDirty();
    }

    public bool Remove(K key)
    {
        var removed = data.Remove(key);

        if (removed)
        {
            markDirty();
        }

        return removed;
    }

    public void Clear()
    {
        if (data.Count > 0)
        {
            data.Clear();
            markDirty();
        }
    }

    /// <summary>Replaces all pairs in one step, unless they are equal already. Null empties the map.</summary>
    public void Set(IDictionary<K, V>? value)
    {
        if (value is null)
        {
            Clear();
        }
        else if (!matches(value))
        {
            data.Clear();
            fill(value);
            markDirty();
        }
    }

    public bool TryGetValue(K key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out V value) =>
        data.TryGetValue(key, out value);

    public bool ContainsKey(K key) => data.ContainsKey(key);

    /// <summary>Walks all pairs.</summary>
    public bool ContainsValue(V value) => data.ContainsValue(value);

    public bool ContainsPair(K key, V value) =>
        data.TryGetValue(key, out var stored) && EqualityComparer<V>.Default.Equals(stored, value);

    public bool ContainsPair(KeyValuePair<K, V> pair) => ContainsPair(pair.Key, pair.Value);

    public void Add(KeyValuePair<K, V> pair) => Add(pair.Key, pair.Value);

    public bool Contains(KeyValuePair<K, V> pair) => ContainsPair(pair);

    /// <summary>Removes the pair if the key has that value.</summary>
    public bool Remove(KeyValuePair<K, V> pair) => ContainsPair(pair) && Remove(pair.Key);

    public void CopyTo(KeyValuePair<K, V>[] array, int arrayIndex) =>
        ((ICollection<KeyValuePair<K, V>>)data).CopyTo(array, arrayIndex);

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<KeyValuePair<K, V>> IEnumerable<KeyValuePair<K, V>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void markDirty() => Version++;

    private bool matches(IDictionary<K, V> other)
    {
        if (other.Count != data.Count)
        {
            return false;
        }

        foreach (var pair in other)
        {
            if (!ContainsPair(pair))
            {
                return false;
            }
        }

        return true;
    }

    private void fill(IEnumerable<KeyValuePair<K, V>> pairs)
    {
        foreach (var (key, value) in pairs)
        {
            data[key] = value;
        }
    }

    /// <summary>Walks the pairs. Fails once the map has changed, after removals and replaced values too.</summary>
    public struct Enumerator : IEnumerator<KeyValuePair<K, V>>
    {
        private readonly VersionedMap<K, V> map;
        private readonly ulong version;
        private Dictionary<K, V>.Enumerator pairs;

        internal Enumerator(VersionedMap<K, V> map)
        {
            this.map = map;
            version = map.Version;
            pairs = map.data.GetEnumerator();
        }

        public readonly KeyValuePair<K, V> Current => pairs.Current;

        readonly object IEnumerator.Current => Current;

        public bool MoveNext() =>
            version == map.Version
                ? pairs.MoveNext()
                : throw new InvalidOperationException("The map was changed while it was walked.");

        public readonly void Dispose()
        {
        }

        readonly void IEnumerator.Reset() => throw new NotSupportedException();
    }
}
