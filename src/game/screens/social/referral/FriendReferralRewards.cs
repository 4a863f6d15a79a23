using vrk.core.collection;

namespace vantrel.social.referral;

/// <summary>What the player has got for a friend. He sees it as he sees all that he wins.</summary>
public sealed class FriendReferralRewards : NetworkMessageEvent
{
    [JsonName("rewards")]
    public List<RewardDefinition> Rewards { get; set; } = [];

    [JsonName("Title")]
    public LocalizableText? Title { get; set; }
}
