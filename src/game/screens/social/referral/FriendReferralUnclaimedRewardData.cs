using vrk.core.attributes;

namespace vantrel.social.referral;

/// <summary>How many rewards for friends the player has yet to take.</summary>
public sealed class FriendReferralUnclaimedRewardData(Attribute<int?> unclaimed) : DataComponent, IVersionedModel
{
    public Attribute<int?> UnclaimedRewardsAttribute => unclaimed;

    public ulong Version => unclaimed.Version;
}
