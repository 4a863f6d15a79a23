/*
 * Carries the added and removed archetypes with a checksum. ConvertFromProtobuf makes new arrays
 * from the message's lists and turns each removed UUID into an ArchetypeID, while the added
 * entries remain the message's own protocol objects.
 */
using vrk.core.protobuf;

namespace vrk.core.archetypes.messages;

/// <summary>What changed in the game's definitions while the player was online.</summary>
[ProtobufCounterpart(typeof(vrk.protocol.collection.ArchetypesUpdated))]
public sealed class ArchetypesUpdated : NetworkMessageEvent
{
    public protocol.Archetype[] Added { get; init; } = [];

    public ArchetypeID[] Removed { get; init; } = [];

    public string Checksum { get; init; } = "";

    public bool FromProtobuf { get; init; }

    public static ArchetypesUpdated ConvertFromProtobuf(vrk.protocol.collection.ArchetypesUpdated message) => new()
    {
        Added = [.. message.added],
        Removed = [.. message.removed.Select(static id => new ArchetypeID(id.ToGuid()))],
        Checksum = message.checksum,
    };
}
