using vrk.core.archetypes;

namespace vantrel.deckEditor.hand;

/// <summary>A first hand, as the server has dealt it.</summary>
public sealed class SampleHand : NetworkMessageEvent
{
    [JsonName("archetypes")]
    public ArchetypeID[] Archetypes { get; init; } = [];

    /// <summary>How many the player has put back before.</summary>
    [JsonName("redrawnHands")]
    public int RedrawnHands { get; init; }
}
