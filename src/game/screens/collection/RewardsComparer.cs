using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>What the player is gladdest about comes first.</summary>
public static class RewardsComparer
{
    public static IComparer<ArchetypeComponent> Default { get; } = Comparer<ArchetypeComponent>.Create(SortUtil.SortCardsForRewardPreviewView);
}
