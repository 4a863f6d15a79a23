using vrk.core.archetypes;

namespace vantrel.store.singles.messages;

/// <summary>A sale is complete. The cards have left the collection before.</summary>
public sealed class ArchetypesSold : NetworkMessageEvent
{
    [JsonName("archetypes")]
    public Dictionary<ArchetypeID, int> Archetypes { get; init; } = [];
}
