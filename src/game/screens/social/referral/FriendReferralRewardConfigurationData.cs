namespace vantrel.social.referral;

/// <summary>What there is for friends, the fewest first.</summary>
public sealed class FriendReferralRewardConfigurationData(IEnumerable<FriendReferralReward> rewards) : DataComponent
{
    public IReadOnlyList<FriendReferralReward> Rewards { get; } = [.. rewards.OrderBy(static reward => reward.RequiredFriends)];
}
