/*
 * Carries groups of archetypes and can join several partial answers into one.
 */
using vrk.core.json;
using vrk.core.serverData;

namespace vantrel.collection.messages;

/// <summary>All named groups of archetypes, or a part of them.</summary>
public sealed class AllArchetypeSetsFound : NetworkMessageEvent, IMergeableMessage
{
    [JsonName("archetypeSets")]
    public ArchetypeSet[] ArchetypeSets { get; init; } = [];

    /// <summary>
    /// Reads only the messages passed in, so this instance's own groups count only if it is among
    /// them.
    /// </summary>
    public NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages) =>
        new AllArchetypeSetsFound { ArchetypeSets = [.. messages.Cast<AllArchetypeSetsFound>().SelectMany(static part => part.ArchetypeSets)] };
}
