using System.Runtime.InteropServices;

namespace vrk.engine.storage;

/// <summary>CRC-32C, which processors compute themselves. Finds damage, not forgery.</summary>
public static class Checksum
{
    /// <summary>The length of a lane in words of eight bytes.</summary>
    private const int lane = 512;

    /// <summary>What a lane of zeros makes of each single bit.</summary>
    private static readonly uint[] bitsPastLane = [.. Enumerable.Range(0, 32).Select(bit => add(1u << bit, new ulong[lane]))];

    public static uint Of(ReadOnlySpan<byte> content) => Continue(0, content);

    /// <summary>The checksum of everything so far and what comes next.</summary>
    public static uint Continue(uint soFar, ReadOnlySpan<byte> next)
    {
        var sum = ~soFar;
        var words = MemoryMarshal.Cast<byte, ulong>(next);
        var singles = next[(words.Length * sizeof(ulong))..];

        // The processor takes three cycles for a word but can begin one in each, so three lanes run side by side.
        for (; words.Length >= 3 * lane; words = words[(3 * lane)..])
        {
            var first = words[..lane];
            var second = words.Slice(lane, lane);
            var third = words.Slice(2 * lane, lane);
            var (a, b, c) = (sum, 0u, 0u);

            for (var i = 0; i < first.Length; i++)
            {
                a = BitOperations.Crc32C(a, first[i]);
                b = BitOperations.Crc32C(b, second[i]);
                c = BitOperations.Crc32C(c, third[i]);
            }

            sum = pastLane(pastLane(a) ^ b) ^ c;
        }

        sum = add(sum, words);

        foreach (var single in singles)
        {
            sum = BitOperations.Crc32C(sum, single);
        }

        return ~sum;
    }

    private static uint add(uint sum, ReadOnlySpan<ulong> words)
    {
        foreach (var word in words)
        {
            sum = BitOperations.Crc32C(sum, word);
        }

        return sum;
    }

    /// <summary>What a lane of zeros makes of a sum: that of its bits, since the sum is linear.</summary>
    private static uint pastLane(uint sum)
    {
        var past = 0u;

        for (; sum != 0; sum &= sum - 1)
        {
            past ^= bitsPastLane[BitOperations.TrailingZeroCount(sum)];
        }

        return past;
    }
}
