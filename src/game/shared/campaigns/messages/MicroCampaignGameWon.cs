using vantrel.rewards;
using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.campaigns.messages;

/// <summary>The player has come further in a campaign, and may get something for it.</summary>
public sealed class MicroCampaignGameWon : NetworkNotificationMessage, ISpecialRewards, IPresentableRewards
{
    [JsonName("Rewards")]
    public List<RewardDefinition> Rewards { get; set; } = [];

    [JsonName("RewardTitle")]
    public LocalizableText? RewardTitle { get; set; }

    int ISpecialRewards.PresentationOrder => 0;

    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    string? IPresentableRewards.Name => RewardTitle?.DisplayText;

    string? IPresentableRewards.Description => null;
}
