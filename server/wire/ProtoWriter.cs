using System.Buffers.Binary;
using System.Text;

namespace vantrel.server.wire;

/// <summary>
/// Writes the fields of a Protocol Buffers message. Zeros and empty texts are left out: whoever reads takes them for granted.
/// </summary>
internal sealed class ProtoWriter
{
    private const int varint = 0;
    private const int fixed64 = 1;
    private const int sized = 2;
    private const int fixed32 = 5;

    private readonly MemoryStream bytes = new();

    /// <summary>A message made of the fields that <paramref name="write"/> writes.</summary>
    public static byte[] Message(Action<ProtoWriter> write)
    {
        var writer = new ProtoWriter();
        write(writer);
        return writer.bytes.ToArray();
    }

    public void Number(int field, int value)
    {
        if (value != 0)
        {
            key(field, varint);
            plain((ulong)(long)value);
        }
    }

    /// <summary>Shorter than a <see cref="Number"/> for numbers below zero, and written differently.</summary>
    public void SignedNumber(int field, int value)
    {
        if (value != 0)
        {
            key(field, varint);
            plain((uint)((value << 1) ^ (value >> 31)));
        }
    }

    public void Real(int field, float value)
    {
        if (value != 0)
        {
            key(field, fixed32);
            Span<byte> digits = stackalloc byte[4];
            BinaryPrimitives.WriteSingleLittleEndian(digits, value);
            bytes.Write(digits);
        }
    }

    public void Text(int field, string text)
    {
        if (text != "")
        {
            sizedField(field, Encoding.UTF8.GetBytes(text));
        }
    }

    public void Message(int field, Action<ProtoWriter> write) => sizedField(field, Message(write));

    /// <summary>Fields that were written before.</summary>
    public void Fields(byte[] written) => bytes.Write(written);

    /// <summary>An identifier is a message of its lower and its higher half, both written even if they are zero.</summary>
    public void ID(int field, Guid id) => Message(field, halves =>
    {
        Span<byte> digits = stackalloc byte[16];
        id.TryWriteBytes(digits, bigEndian: true, out _);
        halves.half(1, digits[8..]);
        halves.half(2, digits[..8]);
    });

    private void half(int field, Span<byte> digits)
    {
        key(field, fixed64);
        digits.Reverse();
        bytes.Write(digits);
    }

    private void sizedField(int field, byte[] value)
    {
        key(field, sized);
        plain((ulong)value.Length);
        bytes.Write(value);
    }

    private void key(int field, int kind) => plain((ulong)((field << 3) | kind));

    private void plain(ulong value)
    {
        while (value > 0x7F)
        {
            bytes.WriteByte((byte)(value | 0x80));
            value >>= 7;
        }

        bytes.WriteByte((byte)value);
    }
}
