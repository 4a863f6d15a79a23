/*
 * Checks that copying starts at the input's current position, takes several rounds when the buffer
 * is smaller than the rest, and refuses a closed stream on either side.
 */
using vrk.core.fileio;

namespace vrk.core.tests.fileio;

public sealed class StreamUtilTests
{
    [Fact]
    public void OnlyWhatIsLeft_IsCopied()
    {
        var (input, output) = (new MemoryStream([1, 2, 3, 4, 5]), new MemoryStream());
        input.ReadByte();
        StreamUtil.CopyTo(input, output, bufferSize: 2);
        Assert.Equal([2, 3, 4, 5], output.ToArray());

        output.Close();
        Assert.Throws<InvalidOperationException>(() => StreamUtil.CopyTo(input, output));
        Assert.Throws<InvalidOperationException>(() => StreamUtil.CopyTo(output, input));
    }
}
