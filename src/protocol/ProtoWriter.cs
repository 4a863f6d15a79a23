/*
 * Builds a message in one growing array. Everything goes to its end through take, which moves
 * length forward. A message writes its own fields by calling back into the same writer, so nested
 * content lands in the same array, and WriteMessage puts the length in front once the content is
 * there. The methods with Unless in their name write neither tag nor value when the condition
 * holds.
 */
using System.Buffers.Binary;
using System.Text;

namespace vrk.protocol;

/// <summary>Collects the fields of a message.</summary>
public sealed class ProtoWriter
{
    private byte[] buffer = new byte[256];
    private int length;

    /// <summary>
    /// A view of the current array, so use or copy it before the next write, which may change or
    /// replace that array.
    /// </summary>
    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, length);

    /// <summary>Writes nothing for no message.</summary>
    public void WriteMessage(int field, Message? message)
    {
        if (message is null)
        {
            return;
        }

        writeTag(field, WireType.Bytes);
        var start = length;
        message.WriteFields(this);
        var size = length - start;

        // The length belongs before the message, and is known only now.
        writeVarint((uint)size);
        // Taken only after writeVarint, which may have replaced the buffer. It holds the content,
        // then its length: for 300 bytes of content, AC 02 stands last, the content moves up by
        // two bytes, and AC 02 goes in front.
        var written = buffer.AsSpan(start, length - start);
        Span<byte> number = stackalloc byte[5];
        number = number[..(written.Length - size)];
        written[size..].CopyTo(number);
        written[..size].CopyTo(written[number.Length..]);
        number.CopyTo(written);
    }

    internal void WriteMessages<T>(int field, List<T>? messages)
        where T : Message
    {
        if (messages is not null)
        {
            foreach (var message in messages)
            {
                WriteMessage(field, message);
            }
        }
    }

    internal void WriteInt64(int field, long value)
    {
        writeTag(field, WireType.Varint);
        // A negative value turns into a huge unsigned one and takes ten bytes.
        writeVarint((ulong)value);
    }

    internal void WriteUnlessZero(int field, long value)
    {
        if (value != 0)
        {
            WriteInt64(field, value);
        }
    }

    internal void WriteUnlessFalse(int field, bool value) => WriteUnlessZero(field, value ? 1 : 0);

    /// <inheritdoc cref="ProtoReader.ReadZigzag32"/>
    internal void WriteZigzagUnlessZero(int field, int value) => WriteUnlessZero(field, (uint)(value << 1 ^ value >> 31));

    internal void WriteFixed64(int field, ulong value)
    {
        writeTag(field, WireType.Fixed64);
        BinaryPrimitives.WriteUInt64LittleEndian(take(8), value);
    }

    internal void WriteUnlessZero(int field, float value)
    {
        // Negative zero equals zero and is left out, too, while NaN is written.
        if (value != 0)
        {
            writeTag(field, WireType.Fixed32);
            BinaryPrimitives.WriteSingleLittleEndian(take(4), value);
        }
    }

    internal void WriteUnlessNull(int field, string? value)
    {
        if (value is not null)
        {
            writeTag(field, WireType.Bytes);
            var size = Encoding.UTF8.GetByteCount(value);
            writeVarint((uint)size);
            Encoding.UTF8.GetBytes(value, take(size));
        }
    }

    internal void WriteUnlessEmpty(int field, string? value) => WriteUnlessNull(field, value is "" ? null : value);

    /// <summary>Writes fields that are in this form already.</summary>
    internal void WriteFields(ReadOnlySpan<byte> fields) => fields.CopyTo(take(fields.Length));

    private void writeTag(int field, WireType form) => writeVarint((uint)field << 3 | (uint)form);

    private void writeVarint(ulong value)
    {
        for (; value >= 0x80; value >>= 7)
        {
            take(1)[0] = (byte)(value | 0x80);
        }

        take(1)[0] = (byte)value;
    }

    private Span<byte> take(int size)
    {
        var start = length;
        length = checked(start + size);

        if (length > buffer.Length)
        {
            // Doubling keeps copies rare. The product is a long so that it can't overflow before
            // Math.Min caps it.
            Array.Resize(ref buffer, (int)Math.Max(length, Math.Min(buffer.Length * 2L, Array.MaxLength)));
        }

        return buffer.AsSpan(start, size);
    }
}
