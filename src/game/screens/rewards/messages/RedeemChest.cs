using vrk.core.archetypes;

namespace vantrel.rewards.messages;

/// <summary>Opens one of the player's chests.</summary>
[VrkJsonMessage]
public sealed class RedeemChest(ArchetypeID archID)
{
    [JsonName("archID")]
    public ArchetypeID ArchID => archID;
}
