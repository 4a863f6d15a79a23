using vrk.core.archetypes;

namespace vantrel.collection.preview;

/// <summary>These cards do something else than when the player was last here.</summary>
public sealed class CardsChanged : NetworkMessageEvent
{
    [JsonName("archetypeIDs")]
    public ArchetypeID[] ArchetypeIDs { get; init; } = [];
}
