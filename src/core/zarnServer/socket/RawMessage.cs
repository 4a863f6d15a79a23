using System.Buffers;
using System.IO.Compression;
using System.Text;
using vrk.core.protobuf;

namespace vrk.core.zarnServer.socket;

/// <summary>One received frame.</summary>
public readonly record struct RawMessage(uint RequestID, RawFlags Flags, byte[] Body)
{
    /// <summary>What the server writes before the compressed bytes.</summary>
    private const int zlibHeader = 2;

    /// <summary>Whether this answers a ping. Some servers don't flag their answers.</summary>
    public bool IsPingPong => Flags.HasFlag(RawFlags.PingPong) || Body.AsSpan().StartsWith("""{"name":"Pong","""u8);

    public string AsJsonString => Encoding.UTF8.GetString(Flags.HasFlag(RawFlags.Compressed) ? inflate() : Body);

    /// <returns>A message or a <see cref="MessageBundleMessage"/>; something else if this client doesn't know the message.</returns>
    public object? Deserialize()
    {
        var body = Flags.HasFlag(RawFlags.Compressed) ? inflate() : Body;
        return Flags.HasFlag(RawFlags.Protobuf) ? ProtobufProcessor.Deserialize(body) : JSON.Deserialize(body);
    }

    private ReadOnlySpan<byte> inflate()
    {
        using var packed = new DeflateStream(new MemoryStream(Body, zlibHeader, Body.Length - zlibHeader), CompressionMode.Decompress);
        var inflated = new ArrayBufferWriter<byte>();

        while (packed.Read(inflated.GetSpan()) is > 0 and var count)
        {
            inflated.Advance(count);

            if (inflated.WrittenCount > RawReader.LARGEST_BODY)
            {
                throw new InvalidDataException($"{Body.Length} bytes inflate to more than {RawReader.LARGEST_BODY}.");
            }
        }

        return inflated.WrittenSpan;
    }
}
