using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace vrk.core.fileio;

/// <summary>
/// Reads UTF-8 text from one stream after another with the same buffers. It never closes a stream. Characters and line
/// ends may be split over several reads of the stream.
/// </summary>
public sealed class UTF8TextReader : TextReader
{
    private readonly Decoder utfDecoder = Encoding.UTF8.GetDecoder();
    private readonly byte[] byteBuffer;
    private readonly char[] charBuffer;
    private int charPos;
    private int charLen;

    [SuppressMessage("Usage", "CA2213", Justification = "The stream belongs to whoever set it.")]
    private Stream stream = Stream.Null;

    public UTF8TextReader(int bufferSize)
    {
        byteBuffer = new byte[bufferSize];
        charBuffer = new char[Encoding.UTF8.GetMaxCharCount(bufferSize)];
    }

    private ReadOnlySpan<char> Buffered => charBuffer.AsSpan(charPos, charLen - charPos);

    /// <summary>Goes on with another stream. What was left of the last one is dropped, half a character included.</summary>
    public void SetStream(Stream newStream)
    {
        ArgumentNullException.ThrowIfNull(newStream);
        DiscardBufferedData();
        utfDecoder.Reset();
        stream = newStream;
    }

    public void DiscardBufferedData() => charPos = charLen = 0;

    public override int Peek() => charPos < charLen || refill() ? charBuffer[charPos] : -1;

    public override int Read() => charPos < charLen || refill() ? charBuffer[charPos++] : -1;

    /// <summary>Reads until the count is reached or the stream ends.</summary>
    public override int Read(char[] buffer, int index, int count)
    {
        var wanted = buffer.AsSpan(index, count);

        while (wanted.Length > 0 && (charPos < charLen || refill()))
        {
            var length = Math.Min(wanted.Length, charLen - charPos);
            Buffered[..length].CopyTo(wanted);
            wanted = wanted[length..];
            charPos += length;
        }

        return count - wanted.Length;
    }

    public override int ReadBlock(char[] buffer, int index, int count) => Read(buffer, index, count);

    public override string ReadToEnd()
    {
        var text = new StringBuilder();

        do
        {
            text.Append(Buffered);
        }
        while (refill());

        return text.ToString();
    }

    public override string? ReadLine()
    {
        if (Peek() < 0)
        {
            return null;
        }

        StringBuilder? earlier = null;

        do
        {
            var end = Buffered.IndexOfAny('\r', '\n');

            if (end >= 0)
            {
                var line = textUpTo(end, earlier);
                skipLineEnd();
                return line;
            }

            earlier ??= new StringBuilder(Buffered.Length + 80);
            earlier.Append(Buffered);
        }
        while (refill());

        return earlier.ToString();
    }

    public override void Close() => Dispose(true);

    protected override void Dispose(bool disposing)
    {
        DiscardBufferedData();
        stream = Stream.Null;
    }

    private string textUpTo(int end, StringBuilder? earlier)
    {
        var part = Buffered[..end];
        charPos += end;
        return earlier is null ? part.ToString() : earlier.Append(part).ToString();
    }

    private void skipLineEnd()
    {
        if (Read() == '\r' && Peek() == '\n')
        {
            charPos++;
        }
    }

    /// <returns>False at the end of the stream.</returns>
    private bool refill()
    {
        DiscardBufferedData();

        // A read that brings only a part of a character is not the end.
        while (charLen == 0)
        {
            var read = stream.Read(byteBuffer);

            if (read == 0)
            {
                return false;
            }

            charLen = utfDecoder.GetChars(byteBuffer.AsSpan(0, read), charBuffer, flush: false);
        }

        return true;
    }
}
