using vrk.core.protobuf;

namespace vrk.core.archetypes;

/// <summary>Builds archetypes from what the server sent.</summary>
public static class ProtobufArchetypes
{
    public static ArchetypeID GetID(this protocol.Archetype archetype) => new(archetype.guid?.ToGuid() ?? Guid.Empty);

    /// <summary>Can run on any thread if the factory can.</summary>
    public static ArchetypeComponent ToComponent(this protocol.Archetype archetype, IArchetypeFactory factory) =>
        factory.Create(archetype.GetID(), new ProtobufAttributes(archetype.attributes));
}
