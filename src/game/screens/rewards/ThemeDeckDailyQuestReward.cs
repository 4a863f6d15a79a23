using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>The cards of a ready-made deck that a quest brings.</summary>
public sealed class ThemeDeckDailyQuestReward : RewardDefinition, IRewardWithArchetypeIDs
{
    [JsonName("rewards")]
    public List<ArchetypeID>? Arches { get; set; }

    public IReadOnlyList<ArchetypeID>? ArchetypeIDs => Arches;
}
