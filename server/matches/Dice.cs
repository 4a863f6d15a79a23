using System.Runtime.InteropServices;

namespace vantrel.server.matches;

/// <summary>All chance of a match. A copy goes on with the same numbers, on every machine and in every version of the runtime.</summary>
internal struct Dice(ulong seed)
{
    private ulong state = seed;

    /// <summary>From 0 to one less than there are sides.</summary>
    public int Roll(int sides)
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return (int)Math.BigMul(mixed ^ (mixed >> 31), (ulong)sides, out _);
    }

    public T Pick<T>(IReadOnlyList<T> from) => from[Roll(from.Count)];

    public List<T> Shuffled<T>(IEnumerable<T> items)
    {
        List<T> shuffled = [.. items];
        Shuffle(shuffled);
        return shuffled;
    }

    public void Shuffle<T>(List<T> items)
    {
        var span = CollectionsMarshal.AsSpan(items);

        for (var left = span.Length; left > 1; left--)
        {
            var picked = Roll(left);
            (span[picked], span[left - 1]) = (span[left - 1], span[picked]);
        }
    }
}
