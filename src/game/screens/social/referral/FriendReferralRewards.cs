using vrk.core.collection;

namespace vantrel.social.referral;

/// <summary>What the player has got for a friend. They see it as they see all that they win.</summary>
public sealed class FriendReferralRewards : NetworkMessageEvent
{
    [JsonName("rewards")]
    public List<RewardDefinition> Rewards { get; set; } = [];

    [JsonName("Title")]
    public LocalizableText? Title { get; set; }
}
