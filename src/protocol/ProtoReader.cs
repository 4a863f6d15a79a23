using System.Buffers.Binary;

namespace vrk.protocol;

/// <summary>
/// Goes through the fields of a message. Bytes that are no message, or one that would fill the stack or the memory, end in an
/// <see cref="InvalidDataException"/>.
/// </summary>
public ref struct ProtoReader(ReadOnlySpan<byte> source)
{
    /// <summary>How many messages may lie in one another. The game's own data has a few levels.</summary>
    private const int maxDepth = 100;

    /// <summary>
    /// How many messages may lie in one altogether. The largest list of the game has a third of that. An empty message arrives
    /// as two bytes and takes forty times as many.
    /// </summary>
    private const int maxMessages = 10_000_000;

    private readonly ReadOnlySpan<byte> source = source;
    private readonly RepeatedTexts texts = RepeatedTexts.OfThisThread;
    private int position;
    private int end = source.Length;
    private int fieldStart;
    private uint tag;
    private int depth;
    private int messages;

    /// <summary>The number of the field at which the reader stands.</summary>
    public readonly int Field => (int)(tag >> 3);

    private readonly WireType form => (WireType)(tag & 7);

    /// <summary>Goes on to the next field of the current message. False at its end.</summary>
    public bool MoveNext()
    {
        if (position == end)
        {
            return false;
        }

        fieldStart = position;
        var next = readVarint();
        tag = next is >= 8 and <= uint.MaxValue ? (uint)next : throw Malformed("a field without a valid number");
        return true;
    }

    /// <summary>Passes over a field, and returns it whole, with its number.</summary>
    public ReadOnlySpan<byte> Skip()
    {
        var start = fieldStart;
        skipValue();
        return source[start..position];
    }

    /// <summary>Reads what is left of the current message into this one.</summary>
    public void ReadFields(Message message)
    {
        while (MoveNext())
        {
            message.ReadField(ref this);
        }
    }

    /// <summary>A reader of the embedded message, over which this one passes.</summary>
    public ProtoReader ReadContent()
    {
        expect(WireType.Bytes);
        return new ProtoReader(take(readLength()));
    }

    /// <summary>Reads an embedded message into the given one, and returns that.</summary>
    public T ReadMessage<T>(T message)
        where T : Message
    {
        expect(WireType.Bytes);
        var length = readLength();
        var outerEnd = end;
        end = position + length;
        enter();

        if (++messages > maxMessages)
        {
            throw Malformed("too many messages in one");
        }

        ReadFields(message);
        depth--;
        end = outerEnd;
        return message;
    }

    internal void AddMessage<T>(List<T> list, T message)
        where T : Message
    {
        if (list.Count == list.Capacity)
        {
            list.EnsureCapacity(list.Count + countRepetitions());
        }

        list.Add(ReadMessage(message));
    }

    internal long ReadInt64()
    {
        expect(WireType.Varint);
        return (long)readVarint();
    }

    internal int ReadInt32() => (int)ReadInt64();

    /// <summary>An integer written so that small negative ones are short, too.</summary>
    internal int ReadZigzag32()
    {
        var value = (uint)ReadInt64();
        return (int)(value >> 1) ^ -(int)(value & 1);
    }

    internal bool ReadBoolean() => ReadInt64() != 0;

    internal ulong ReadFixed64()
    {
        expect(WireType.Fixed64);
        return BinaryPrimitives.ReadUInt64LittleEndian(take(8));
    }

    internal float ReadSingle()
    {
        expect(WireType.Fixed32);
        return BinaryPrimitives.ReadSingleLittleEndian(take(4));
    }

    internal string ReadString()
    {
        expect(WireType.Bytes);
        return texts.Get(take(readLength()));
    }

    internal readonly InvalidDataException Malformed(string fault) =>
        new($"The Protocol Buffers message is malformed: {fault}, before byte {position}.");

    /// <summary>How often the current field comes in a row, so that a list needs to grow only once.</summary>
    private readonly int countRepetitions()
    {
        var ahead = this;
        var count = 0;

        do
        {
            ahead.skipValue();
            count++;
        }
        while (ahead.MoveNext() && ahead.tag == tag);

        return count;
    }

    private void skipValue()
    {
        switch (form)
        {
            case WireType.Varint:
                readVarint();
                break;
            case WireType.Fixed64:
                take(8);
                break;
            case WireType.Bytes:
                take(readLength());
                break;
            case WireType.GroupStart:
                skipGroup();
                break;
            case WireType.Fixed32:
                take(4);
                break;
            default:
                throw Malformed("a field of no known form");
        }
    }

    private void skipGroup()
    {
        var group = Field;
        enter();

        while (MoveNext())
        {
            if (form != WireType.GroupEnd)
            {
                skipValue();
            }
            else if (Field == group)
            {
                depth--;
                return;
            }
            else
            {
                break;
            }
        }

        throw Malformed("a group without its end");
    }

    private void enter()
    {
        if (++depth > maxDepth)
        {
            throw Malformed("messages too deep in one another");
        }
    }

    private readonly void expect(WireType expected)
    {
        if (form != expected)
        {
            throw Malformed($"field {Field} in the wrong form");
        }
    }

    private int readLength()
    {
        var length = readVarint();
        return length <= (uint)(end - position) ? (int)length : throw Malformed("a field longer than its message");
    }

    private ReadOnlySpan<byte> take(int length)
    {
        if (length > end - position)
        {
            throw Malformed("an early end");
        }

        var bytes = source.Slice(position, length);
        position += length;
        return bytes;
    }

    private ulong readVarint()
    {
        var value = 0ul;

        for (var shift = 0; shift < 70; shift += 7)
        {
            var next = position < end ? source[position++] : throw Malformed("an early end");
            value |= (ulong)(next & 0x7F) << shift;

            if (next < 0x80)
            {
                return value;
            }
        }

        throw Malformed("an endless number");
    }
}
