using vrk.core.collection;

namespace vantrel.social.referral;

/// <summary>What there is for so many friends, and whether the player has brought them.</summary>
/// <param name="requiredFriends">How many it takes.</param>
/// <param name="rewardDefs">What there is.</param>
/// <param name="hasUnlocked">Whether they have.</param>
/// <param name="animateWhenViewed">Whether they see that for the first time.</param>
public sealed class FriendReferralRewardData(int requiredFriends, IReadOnlyList<RewardDefinition> rewardDefs, bool hasUnlocked, bool animateWhenViewed)
    : DataComponent
{
    public int RequiredFriends => requiredFriends;

    public IReadOnlyList<RewardDefinition> RewardDefs => rewardDefs;

    public bool HasUnlocked => hasUnlocked;

    public bool AnimateWhenViewed => animateWhenViewed;
}
