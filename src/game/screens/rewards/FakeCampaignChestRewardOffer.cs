using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>A chest from a campaign, which the screen of rewards shows in its own way.</summary>
public sealed class FakeCampaignChestRewardOffer : IHasRewards
{
    public const string FAKE_NAME = nameof(FakeCampaignChestRewardOffer);

    public FakeCampaignChestRewardOffer(ArchetypeID id)
    {
        ArgumentNullException.ThrowIfNull(id);
        Rewards = [new VantrelChestReward { ArchIDs = [id], RewardType = FAKE_NAME, RewardAmount = 1 }];
    }

    public IReadOnlyList<RewardDefinition> Rewards { get; }
}
