namespace vantrel.social.referral;

/// <summary>Shows whether the player has brought enough friends for something, with a flourish the first time.</summary>
public sealed class FriendReferralRewardStatus : Subscriber<FriendReferralRewardData>
{
    [Authored]
    private SceneObject locked = null!;

    [Authored]
    private SceneObject unlocked = null!;

    /// <summary>Shows the first time only.</summary>
    [Authored]
    private SceneObject? news;

    protected override void modelChanged()
    {
        locked.SetActive(!Model!.HasUnlocked);
        unlocked.SetActive(Model.HasUnlocked);

        if (news.Exists())
        {
            news.SetActive(Model.AnimateWhenViewed);
        }
    }
}
