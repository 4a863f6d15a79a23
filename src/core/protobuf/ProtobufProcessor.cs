using System.Reflection;
using vrk.core.fileio;
using vrk.protocol;

namespace vrk.core.protobuf;

/// <summary>
/// Reads what the game server sends as Protocol Buffers, and keeps such messages in files. Usable from every thread once
/// start-up has registered the counterparts.
/// </summary>
public static class ProtobufProcessor
{
    /// <summary>A compressed message can claim any size. The largest real one has some tens of megabytes.</summary>
    private const int maxSize = 1 << 28;

    private static readonly ProtobufSerializer serializer = new();
    private static readonly Dictionary<Type, Type> protobufCounterparts = [];

    /// <summary>Two classes for one message are an error unless the later one is an override.</summary>
    public static void RegisterProtobufCounterpart(Type type, ProtobufCounterpartAttribute marker)
    {
        if (marker.IsOverride)
        {
            protobufCounterparts[marker.Counterpart] = type;
        }
        else
        {
            protobufCounterparts.Add(marker.Counterpart, type);
        }
    }

    /// <summary>Forgets all counterparts.</summary>
    public static void Reset() => protobufCounterparts.Clear();

    /// <summary>Reads what the server sent, as the class that stands for it in the program.</summary>
    /// <inheritdoc cref="DeserializeToProtobufMessage(ReadOnlySpan{byte})"/>
    public static object Deserialize(ReadOnlySpan<byte> body) => Convert(DeserializeToProtobufMessage(body));

    /// <inheritdoc cref="Deserialize(ReadOnlySpan{byte})"/>
    public static object Deserialize(Stream body) => Deserialize(readAll(body));

    /// <summary>Reads a message that came without its name.</summary>
    /// <exception cref="InvalidDataException">The bytes are no such message.</exception>
    public static T Deserialize<T>(ReadOnlySpan<byte> message)
        where T : class =>
        serializer.Deserialize<T>(message);

    /// <inheritdoc cref="Deserialize{T}(ReadOnlySpan{byte})"/>
    public static T Deserialize<T>(Stream message)
        where T : class =>
        Deserialize<T>(readAll(message));

    /// <summary>Reads what the server sent.</summary>
    /// <exception cref="InvalidDataException">The bytes are no message.</exception>
    /// <exception cref="InvalidOperationException">They hold no message that the program knows.</exception>
    public static object DeserializeToProtobufMessage(ReadOnlySpan<byte> body)
    {
        var head = ProtoMessage.ReadHead(body);
        return head.ReadPayload(body, serializer)
            ?? throw new InvalidOperationException($"Could not deserialize {head.messageName} from ProtoMessage.");
    }

    /// <inheritdoc cref="DeserializeToProtobufMessage(ReadOnlySpan{byte})"/>
    public static object DeserializeToProtobufMessage(Stream body) => DeserializeToProtobufMessage(readAll(body));

    /// <summary>
    /// Calls the static <c>ConvertFromProtobuf</c> of the class that stands for the message. A message without such a class stays
    /// as it is.
    /// </summary>
    public static object Convert(object protoObject)
    {
        var type = protoObject.GetType();
        var conversion = protobufCounterparts.GetValueOrDefault(type)?.GetMethod("ConvertFromProtobuf", [type]);
        return conversion?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [protoObject], null) ?? protoObject;
    }

    /// <inheritdoc cref="Convert(object)"/>
    public static T Convert<T>(object protoObject) => (T)Convert(protoObject);

    /// <summary>Writes a message, or a list or an array of them. Failing is logged, and leaves no file.</summary>
    public static void ToDisk<T>(T value, string path)
        where T : class
    {
        try
        {
            VRKFileIO.File.WriteAllBytes(path, serializer.Serialize(value));
        }
        catch (Exception failure)
        {
            giveUp(path, failure);
        }
    }

    /// <summary>Reads what <see cref="ToDisk"/> wrote. Failing is logged, and deletes the file.</summary>
    /// <returns>Null after a failure.</returns>
    public static T? FromDisk<T>(string path)
        where T : class
    {
        try
        {
            return serializer.Deserialize<T>(VRKFileIO.File.ReadAllBytes(path));
        }
        catch (Exception failure)
        {
            giveUp(path, failure);
            return null;
        }
    }

    private static void giveUp(string path, Exception failure)
    {
        Log.Exception(failure);

        try
        {
            VRKFileIO.File.Delete(path);
        }
        catch (Exception another)
        {
            Log.Exception(another);
        }
    }

    private static ReadOnlySpan<byte> readAll(Stream stream)
    {
        var bytes = new byte[1 << 16];
        var length = 0;

        for (int read; (read = stream.Read(bytes, length, bytes.Length - length)) > 0;)
        {
            length += read;

            if (length > maxSize)
            {
                throw new InvalidDataException($"The Protocol Buffers message has more than {maxSize} bytes.");
            }

            if (length == bytes.Length)
            {
                Array.Resize(ref bytes, length * 2);
            }
        }

        return bytes.AsSpan(0, length);
    }
}
