using vrk.core.protobuf;
using vrk.protocol.collection;

namespace vrk.core.archetypes.messages;

/// <summary>All cards, products and other definitions of the game, as the server sends them.</summary>
[ProtobufCounterpart(typeof(AllArchetypesFound))]
public sealed class ProtoAllArchetypesFound : NetworkMessageEvent
{
    /// <summary>The message as it came, which can be kept in a file.</summary>
    public AllArchetypesFound RawMsg { get; init; } = new();

    public List<protocol.Archetype> Archetypes => RawMsg.archetypes;

    /// <summary>What the server wants to be told next time, to see whether this list is still current.</summary>
    public string Checksum => RawMsg.checksum;

    public static ProtoAllArchetypesFound ConvertFromProtobuf(AllArchetypesFound message) => new() { RawMsg = message };
}
