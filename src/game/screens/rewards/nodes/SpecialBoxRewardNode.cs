namespace vantrel.rewards.nodes;

/// <summary>A box of things that the player has already.</summary>
public sealed class SpecialBoxRewardNode(List<ArchetypeRewardNode> innerNodes, string? flavorTag) : RewardNode(1, flavorTag)
{
    public List<ArchetypeRewardNode> InnerNodes => innerNodes;

    public override string ToString() => $"{base.ToString()}, Rewards: [{string.Join(", ", innerNodes)}]";

    protected override IEnumerable<string> innerPrefabLookupTags() => [];
}
