namespace vrk.core.protobuf;

/// <summary>Turns Protocol Buffers messages into those of the rest of the program.</summary>
public static class ProtobufProcessor
{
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
}
