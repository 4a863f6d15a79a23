using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>Cards, packs, portraits, ready-made decks: one of each that it names.</summary>
public sealed class ArchetypeReward : RewardDefinition, IRewardWithArchetypeIDs
{
    [JsonName("rewards")]
    public ArchetypeID[]? Rewards { get; set; }

    public IReadOnlyList<ArchetypeID>? ArchetypeIDs => Rewards;
}
