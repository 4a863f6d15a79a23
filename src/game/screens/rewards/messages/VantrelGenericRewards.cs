/*
 * Carries rewards with a title and description of their own, and offers them to the screen through
 * ISpecialRewards and IPresentableRewards.
 */
using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.rewards.messages;

/// <summary>Rewards that the server gives a title and words of their own.</summary>
public sealed class VantrelGenericRewards : NetworkNotificationMessage, ISpecialRewards, IPresentableRewards
{
    [JsonName("rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    [JsonName("rewardName")]
    public LocalizableText? RewardName { get; set; }

    [JsonName("rewardDescription")]
    public LocalizableText? RewardDescription { get; set; }

    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    /// <summary>
    /// The same rank as BountyBonus and FirstWinOfTheDayBonus, so this value puts none of the three
    /// before another.
    /// </summary>
    int ISpecialRewards.PresentationOrder => 0;

    string? IPresentableRewards.Name => RewardName;

    string? IPresentableRewards.Description => RewardDescription;
}
