/*
 * Tests a reader that decodes UTF-8 through a small buffer and can be given one stream after
 * another. The buffer sizes are chosen so that characters and line ends fall across its edge,
 * which must not show in the text.
 */
using System.Text;
using vrk.core.fileio;

namespace vrk.core.tests.fileio;

public sealed class UTF8TextReaderTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(64)]
    public void Text_MayBeSplitAnywhere(int bufferSize)
    {
        var reader = new UTF8TextReader(bufferSize);

        reader.SetStream(stream("aé\r\n\n€ 🂡\rend"));
        // The pair \r\n ends one line even if split between two fills, the \n after it gives the
        // empty line, and a lone \r also ends a line.
        Assert.Equal(["aé", "", "€ 🂡", "end", null], Enumerable.Range(0, 5).Select(_ => reader.ReadLine()));

        reader.SetStream(stream("é€🂡"));
        Assert.Equal('é', reader.Read());
        Assert.Equal('€', reader.Peek());
        Assert.Equal("€🂡", reader.ReadToEnd());
        Assert.Equal(-1, reader.Read());
    }

    [Fact]
    public void Read_StopsEarlyOnlyAtTheEnd()
    {
        var reader = new UTF8TextReader(2);
        reader.SetStream(stream("abc"));
        var buffer = "-------".ToCharArray();

        // Three characters need more than one fill of the two-byte buffer, so Read must go on
        // until the count or the end is reached.
        Assert.Equal(3, reader.Read(buffer, 1, 5));
        Assert.Equal("-abc---", new string(buffer));
    }

    [Fact]
    public void NewStream_IsNotSpoiltByTheLastOne()
    {
        var reader = new UTF8TextReader(4);
        // The last byte begins a three-byte character that never comes. It must neither show up in
        // this text nor be joined to the x of the next stream.
        reader.SetStream(new MemoryStream("abcdef"u8.ToArray().Append((byte)0xE2).ToArray()));
        Assert.Equal('a', reader.Read());
        Assert.Equal("bcdef", reader.ReadToEnd());

        reader.SetStream(stream("xyz"));

        Assert.Equal("xyz", reader.ReadToEnd());
        Assert.Equal("newStream", Assert.Throws<ArgumentNullException>(() => reader.SetStream(null!)).ParamName);
    }

    private static MemoryStream stream(string text) => new(Encoding.UTF8.GetBytes(text));
}
