using vrk.core.archetypes;

namespace vantrel.rewards;

/// <summary>Chests, which lie in the player's collection until they open them.</summary>
public class VantrelChestReward : ChestReward, IRewardWithArchetypeIDs
{
    [JsonName("archIDs")]
    public ArchetypeID[]? ArchIDs { get; set; }

    public IReadOnlyList<ArchetypeID>? ArchetypeIDs => ArchIDs;

    public override string ToString() => $"[VantrelChestReward] ArchIDs: {string.Join<ArchetypeID>(", ", ArchIDs ?? [])}";
}
