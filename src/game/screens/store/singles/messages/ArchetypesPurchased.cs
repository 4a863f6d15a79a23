using vrk.core.archetypes;

namespace vantrel.store.singles.messages;

/// <summary>The cards are in the collection.</summary>
public sealed class ArchetypesPurchased : NetworkMessageEvent
{
    [JsonName("archetypes")]
    public Dictionary<ArchetypeID, int> Archetypes { get; init; } = [];
}
