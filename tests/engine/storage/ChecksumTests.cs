/*
 * Checks the checksum against a known value, and that Continue, started from 0 and fed piece by
 * piece, ends at what Of gives for the whole.
 */
using vrk.engine.storage;

namespace vrk.engine.tests.storage;

public sealed class ChecksumTests
{
    [Fact]
    public void Checksum_IsTheStandardOne() => Assert.Equal(0xE3069283, Checksum.Of("123456789"u8));

    [Fact]
    public void Pieces_GiveTheSameAsTheWhole()
    {
        var content = new byte[100_001];
        new Random(1).NextBytes(content);

        // Larger steps leave a short last piece: 40,003 splits the content into 40,003, 40,003 and
        // 19,995 bytes.
        foreach (var step in (int[])[1, 1000, 12_288, 40_003])
        {
            var sum = 0u;

            for (var i = 0; i < content.Length; i += step)
            {
                sum = Checksum.Continue(sum, content.AsSpan(i, Math.Min(step, content.Length - i)));
            }

            Assert.Equal(sum, Checksum.Of(content));
        }
    }
}
