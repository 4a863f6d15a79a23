namespace vantrel.social.referral;

/// <summary>Shows something only while the player has rewards for friends to take.</summary>
public sealed class SetActiveFromReferredUnclaimed : VersionedSubscriber<FriendReferralUnclaimedRewardData>
{
    [Authored]
    private SceneObject target = null!;

    protected override void dirtyUpdate() => target.SetActive(Model!.UnclaimedRewardsAttribute.Value > 0);
}
