using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.rewards.messages;

/// <summary>What somebody known was worth whom the player has beaten.</summary>
public sealed class BountyBonus : NetworkNotificationMessage, ISpecialRewards
{
    [JsonName("rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    int ISpecialRewards.PresentationOrder => 0;
}
