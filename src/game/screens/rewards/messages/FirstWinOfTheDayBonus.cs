using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.rewards.messages;

/// <summary>What the first win of a day brings besides.</summary>
public sealed class FirstWinOfTheDayBonus : NetworkNotificationMessage, ISpecialRewards
{
    [JsonName("rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    int ISpecialRewards.PresentationOrder => 0;
}
