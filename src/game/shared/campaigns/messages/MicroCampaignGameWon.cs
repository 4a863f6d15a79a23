using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.campaigns.messages;

/// <summary>The player has won a match of a campaign, and gets something for it.</summary>
public sealed class MicroCampaignGameWon : NetworkNotificationMessage
{
    [JsonName("Rewards")]
    public List<RewardDefinition> Rewards { get; set; } = [];

    [JsonName("RewardTitle")]
    public LocalizableText? RewardTitle { get; set; }
}
