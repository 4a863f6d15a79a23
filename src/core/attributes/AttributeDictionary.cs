using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace vrk.core.attributes;

/// <summary>
/// Attributes by key, in the order in which they were added. Nothing is ever removed. Thousands of these exist, so an entry
/// takes no more room than it must.
/// </summary>
public sealed class AttributeDictionary : IEnumerable<BaseAttribute>
{
    /// <summary>For each hash the place of its newest entry, counted from 1. At least as many as there is room for entries.</summary>
    private int[] buckets;

    private Entry[] entries;
    private int shift;

    public AttributeDictionary(int capacity = 0)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(capacity);
        makeRoom(capacity);
    }

    public int Count { get; private set; }

    public void Add(BaseAttribute attribute)
    {
        var key = attribute.Name;

        if (ContainsKey(key))
        {
            throw new ArgumentException($"An item with the same key has already been added. Key: {key}");
        }

        if (Count == entries.Length)
        {
            makeRoom(Count * 2);
        }

        entries[Count] = new Entry { Key = key, Attribute = attribute };
        link(Count++);
    }

    public bool TryGetValue(int key, [MaybeNullWhen(false)] out BaseAttribute attribute)
    {
        var entries = this.entries;

        for (var i = buckets[bucketOf(key)] - 1; (uint)i < (uint)entries.Length; i = entries[i].Next)
        {
            if (entries[i].Key == key)
            {
                attribute = entries[i].Attribute;
                return true;
            }
        }

        attribute = null;
        return false;
    }

    public bool ContainsKey(int key) => TryGetValue(key, out _);

    /// <summary>Makes room for so many in all, at once rather than bit by bit.</summary>
    public void Reserve(int capacity)
    {
        if (capacity > entries.Length)
        {
            makeRoom((int)BitOperations.RoundUpToPowerOf2((uint)capacity));
        }
    }

    /// <summary>Empties the attributes themselves. Their keys stay.</summary>
    public void ClearAttributes()
    {
        foreach (var attribute in this)
        {
            (attribute as IMutableAttribute)?.Clear();
        }
    }

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<BaseAttribute> IEnumerable<BaseAttribute>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private int bucketOf(int key) => (int)((uint)key * 0x9E3779B1u >> shift);

    [MemberNotNull(nameof(buckets), nameof(entries))]
    private void makeRoom(int capacity)
    {
        capacity = Math.Max(capacity, 4);
        var size = (int)BitOperations.RoundUpToPowerOf2((uint)capacity);
        shift = 32 - BitOperations.Log2((uint)size);
        buckets = new int[size];
        Array.Resize(ref entries, capacity);

        for (var i = 0; i < Count; i++)
        {
            link(i);
        }
    }

    private void link(int index)
    {
        ref var bucket = ref buckets[bucketOf(entries[index].Key)];
        entries[index].Next = bucket - 1;
        bucket = index + 1;
    }

    private struct Entry
    {
        public int Key;

        /// <summary>The next entry with the same hash, or -1.</summary>
        public int Next;

        public BaseAttribute Attribute;
    }

    /// <summary>Fails once an attribute was added, which reading an absent one may do.</summary>
    public struct Enumerator : IEnumerator<BaseAttribute>
    {
        private readonly AttributeDictionary dictionary;
        private readonly int count;
        private int index;

        internal Enumerator(AttributeDictionary dictionary)
        {
            this.dictionary = dictionary;
            count = dictionary.Count;
            index = -1;
        }

        public readonly BaseAttribute Current => dictionary.entries[index].Attribute;

        readonly object IEnumerator.Current => Current;

        public bool MoveNext() =>
            count == dictionary.Count
                ? ++index < count
                : throw new InvalidOperationException("Dictionary was modified during enumeration");

        public readonly void Dispose()
        {
        }

        void IEnumerator.Reset() => throw new NotSupportedException();
    }
}
