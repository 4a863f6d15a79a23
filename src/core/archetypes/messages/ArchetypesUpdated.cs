using vrk.core.protobuf;
using vrk.Protobuf;

namespace vrk.core.archetypes.messages;

/// <summary>What changed in the game's definitions while the player was online.</summary>
[ProtobufCounterpart(typeof(Protobuf.Collection.ArchetypesUpdated))]
public sealed class ArchetypesUpdated : NetworkMessageEvent
{
    public Protobuf.Archetype[] Added { get; init; } = [];

    public ArchetypeID[] Removed { get; init; } = [];

    public string Checksum { get; init; } = "";

    public bool FromProtobuf { get; init; }

    public static ArchetypesUpdated ConvertFromProtobuf(Protobuf.Collection.ArchetypesUpdated message) => new()
    {
        Added = [.. message.added],
        Removed = [.. message.removed.Select(static id => new ArchetypeID(id.ToGuid()))],
        Checksum = message.checksum,
    };
}
