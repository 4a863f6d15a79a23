using vrk.core.collection;

namespace vantrel.social.referral;

/// <summary>What there is for so many friends, and whether the player has brought them.</summary>
/// <param name="RequiredFriends">How many it takes.</param>
/// <param name="RewardDefs">What there is.</param>
/// <param name="HasUnlocked">Whether they have.</param>
/// <param name="AnimateWhenViewed">Whether they see that for the first time.</param>
public sealed class FriendReferralRewardData(int requiredFriends, IReadOnlyList<RewardDefinition> rewardDefs, bool hasUnlocked, bool animateWhenViewed) : DataComponent
{
    public int RequiredFriends => requiredFriends;

    public IReadOnlyList<RewardDefinition> RewardDefs => rewardDefs;

    public bool HasUnlocked => hasUnlocked;

    public bool AnimateWhenViewed => animateWhenViewed;
}
