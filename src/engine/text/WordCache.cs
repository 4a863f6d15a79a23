using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace vrk.engine.text;

/// <summary>
/// Shaped words by their characters, for any thread. Holds two generations: when the young one is full it becomes the
/// old one, and what nobody asked for since is forgotten.
/// </summary>
internal sealed class WordCache(int capacity)
{
    private Generation young = new();
    private Generation old = new();

    public bool TryGet(ReadOnlySpan<char> characters, [NotNullWhen(true)] out ShapedWord? word)
    {
        if (Volatile.Read(ref young).Words.TryGetValue(characters, out word))
        {
            return true;
        }

        if (!Volatile.Read(ref old).Words.TryGetValue(characters, out word))
        {
            return false;
        }

        Add(characters, word);

        return true;
    }

    public void Add(ReadOnlySpan<char> characters, ShapedWord word)
    {
        var generation = Volatile.Read(ref young);

        if (generation.Words.TryAdd(characters, word) && Interlocked.Increment(ref generation.Count) == capacity)
        {
            Volatile.Write(ref old, generation);
            Volatile.Write(ref young, new Generation());
        }
    }

    private sealed class Generation
    {
        public readonly ConcurrentDictionary<string, ShapedWord>.AlternateLookup<ReadOnlySpan<char>> Words =
            new ConcurrentDictionary<string, ShapedWord>(StringComparer.Ordinal).GetAlternateLookup<ReadOnlySpan<char>>();

        public int Count;
    }
}
