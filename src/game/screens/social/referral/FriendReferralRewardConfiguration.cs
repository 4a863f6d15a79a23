using vrk.core.collection;

namespace vantrel.social.referral;

/// <summary>What players get for friends whom they bring.</summary>
public sealed class FriendReferralRewardConfiguration : NetworkMessageEvent
{
    [JsonName("Rewards")]
    public List<FriendReferralReward> Rewards { get; set; } = [];
}

/// <summary>What there is for so many friends.</summary>
public sealed class FriendReferralReward
{
    [JsonName("RequiredFriends")]
    public int RequiredFriends { get; set; }

    [JsonName("RewardDefs")]
    public RewardDefinition[] RewardDefs { get; set; } = [];

    [JsonName("Description")]
    public LocalizableText? Description { get; set; }
}
