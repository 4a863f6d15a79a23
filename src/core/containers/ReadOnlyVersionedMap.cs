/*
 * Forwards reads to one VersionedMap and keeps no state beside that reference, so views made from
 * the same map agree on pairs and version. Constructors that take a plain dictionary build a new
 * map first, while those that take a VersionedMap or another view share the existing one. One
 * class serves IDictionary and IReadOnlyDictionary, so properties whose types differ between the
 * two are implemented explicitly. The writing members of IDictionary throw NotSupportedException.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace vrk.core.containers;

/// <summary>A live view of a versioned map for those who only read. Writing fails.</summary>
public sealed class ReadOnlyVersionedMap<K, V> : IVersionedMap<K, V>, IReadOnlyDictionary<K, V>
    where K : notnull
{
    private readonly VersionedMap<K, V> source;

    /// <summary>
    /// The cast is needed, since null fits several of the one-argument constructors.
    /// </summary>
    public ReadOnlyVersionedMap()
        : this((VersionedMap<K, V>?)null)
    {
    }

    public ReadOnlyVersionedMap(IEqualityComparer<K>? comparer)
        : this(new VersionedMap<K, V>(comparer))
    {
    }

    /// <summary>Shows a copy of the pairs, which never changes.</summary>
    public ReadOnlyVersionedMap(IDictionary<K, V> source)
        : this(new VersionedMap<K, V>(source))
    {
    }

    /// <inheritdoc cref="ReadOnlyVersionedMap(IDictionary{K, V})"/>
    public ReadOnlyVersionedMap(IDictionary<K, V>? source, IEqualityComparer<K>? comparer)
        : this(new VersionedMap<K, V>(source, comparer))
    {
    }

    /// <summary>Shows the same map as the other view.</summary>
    public ReadOnlyVersionedMap(ReadOnlyVersionedMap<K, V>? source)
        : this(source?.source)
    {
    }

    /// <summary>
    /// Keeps the reference, not a copy. Null gives a new empty map that no owner writes to.
    /// </summary>
    public ReadOnlyVersionedMap(VersionedMap<K, V>? source) => this.source = source ?? new VersionedMap<K, V>();

    public ulong Version => source.Version;

    public int Count => source.Count;

    public bool IsReadOnly => true;

    /// <summary>
    /// The same column also answers as ICollection and IEnumerable in the explicit properties
    /// below.
    /// </summary>
    public VersionedMapColumn<K, V, K> Keys => source.Keys;

    public VersionedMapColumn<K, V, V> Values => source.Values;

    ICollection<K> IDictionary<K, V>.Keys => Keys;

    ICollection<V> IDictionary<K, V>.Values => Values;

    IEnumerable<K> IReadOnlyDictionary<K, V>.Keys => Keys;

    IEnumerable<V> IReadOnlyDictionary<K, V>.Values => Values;

    /// <summary>
    /// Builds a new exception for each throw, so no stack trace is shared between callers.
    /// </summary>
    private static NotSupportedException ReadOnlyException => new("Write operations not supported.");

    public V this[K key] => source[key];

    /// <summary>
    /// Only the interface offers a setter; the public indexer has none, so a write through the
    /// class does not compile.
    /// </summary>
    V IDictionary<K, V>.this[K key]
    {
        get => source[key];
        set => throw ReadOnlyException;
    }

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value) => source.TryGetValue(key, out value);

    public bool ContainsKey(K key) => source.ContainsKey(key);

    public bool ContainsValue(V value) => source.ContainsValue(value);

    public bool Contains(KeyValuePair<K, V> pair) => source.ContainsPair(pair);

    public void CopyTo(KeyValuePair<K, V>[] array, int arrayIndex) => source.CopyTo(array, arrayIndex);

    public VersionedMap<K, V>.Enumerator GetEnumerator() => source.GetEnumerator();

    IEnumerator<KeyValuePair<K, V>> IEnumerable<KeyValuePair<K, V>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void IDictionary<K, V>.Add(K key, V value) => throw ReadOnlyException;

    bool IDictionary<K, V>.Remove(K key) => throw ReadOnlyException;

    void ICollection<KeyValuePair<K, V>>.Add(KeyValuePair<K, V> pair) => throw ReadOnlyException;

    bool ICollection<KeyValuePair<K, V>>.Remove(KeyValuePair<K, V> pair) => throw ReadOnlyException;

    void ICollection<KeyValuePair<K, V>>.Clear() => throw ReadOnlyException;
}
