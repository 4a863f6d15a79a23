namespace vrk.core.archetypes.messages;

/// <summary>Whether a card is to be looked at again.</summary>
public sealed class ArchetypeForReviewSet : NetworkMessageEvent
{
    [JsonName("archetypeID")]
    public Guid ArchetypeID { get; set; }

    [JsonName("review")]
    public int Review { get; set; }
}
