/*
 * Wraps a Dictionary and forwards reads straight to it, so the view holds no pairs of its own and
 * shows the owner's writes at once. The writing members of IDictionary are implemented explicitly:
 * they can be reached only through the interface, and they throw. Subclasses can reach the wrapped
 * dictionary through a protected field.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace vrk.core.containers;

/// <summary>A live view of a dictionary that its owner keeps writing. Writing through the view fails. It has no version.</summary>
public class ReadOnlyDictionary<K, V>(Dictionary<K, V> source) : IDictionary<K, V>
    where K : notnull
{
    /// <summary>
    /// The initializer reads the constructor parameter; the members below see this field, which
    /// hides the parameter of the same name.
    /// </summary>
    protected readonly Dictionary<K, V> source = source ?? throw new ArgumentNullException(nameof(source));

    public int Count => source.Count;

    public bool IsReadOnly => true;

    public Dictionary<K, V>.KeyCollection Keys => source.Keys;

    public Dictionary<K, V>.ValueCollection Values => source.Values;

    ICollection<K> IDictionary<K, V>.Keys => source.Keys;

    ICollection<V> IDictionary<K, V>.Values => source.Values;

    protected static NotSupportedException ReadOnlyException => new("Write operations not supported.");

    public V this[K key] => source[key];

    V IDictionary<K, V>.this[K key]
    {
        get => source[key];
        set => throw ReadOnlyException;
    }

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value) => source.TryGetValue(key, out value);

    public bool ContainsKey(K key) => source.ContainsKey(key);

    /// <summary>
    /// Dictionary implements this only explicitly, hence the cast. The value must match too, not
    /// just the key.
    /// </summary>
    public bool Contains(KeyValuePair<K, V> pair) => ((ICollection<KeyValuePair<K, V>>)source).Contains(pair);

    public void CopyTo(KeyValuePair<K, V>[] array, int arrayIndex) =>
        ((ICollection<KeyValuePair<K, V>>)source).CopyTo(array, arrayIndex);

    /// <summary>
    /// Returns the struct enumerator, so foreach over the view itself need not allocate one;
    /// through the interfaces below it is boxed.
    /// </summary>
    public Dictionary<K, V>.Enumerator GetEnumerator() => source.GetEnumerator();

    IEnumerator<KeyValuePair<K, V>> IEnumerable<KeyValuePair<K, V>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void IDictionary<K, V>.Add(K key, V value) => throw ReadOnlyException;

    bool IDictionary<K, V>.Remove(K key) => throw ReadOnlyException;

    void ICollection<KeyValuePair<K, V>>.Add(KeyValuePair<K, V> pair) => throw ReadOnlyException;

    bool ICollection<KeyValuePair<K, V>>.Remove(KeyValuePair<K, V> pair) => throw ReadOnlyException;

    void ICollection<KeyValuePair<K, V>>.Clear() => throw ReadOnlyException;
}
