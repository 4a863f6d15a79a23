using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>A chest that the player has and that nothing tells of, such as one that they left closed.</summary>
public sealed class FakeOrphanRewardOffer : ISpecialRewards
{
    public const string FAKE_NAME = nameof(FakeOrphanRewardOffer);

    public FakeOrphanRewardOffer(ArchetypeID id)
    {
        ArgumentNullException.ThrowIfNull(id);
        Rewards = [new VantrelChestReward { ArchIDs = [id], RewardType = FAKE_NAME, RewardAmount = 1 }];
    }

    public IReadOnlyList<RewardDefinition> Rewards { get; }

    int ISpecialRewards.PresentationOrder => int.MaxValue;
}
