using vantrel.campaigns;
using vantrel.navigation;
using vantrel.preferences;
using vrk.core.switchboard;

namespace vantrel.social.referral;

/// <summary>Shows the way to invite friends where the player can.</summary>
public sealed class FriendReferralEnabledControl : FeatureBehaviour
{
    [Authored]
    private SceneObject? referral;

    private uint timesShown;

    /// <summary>The friends stay from screen to screen, and what there is to do with them doesn't.</summary>
    protected override ulong currentModelVersion => base.currentModelVersion + timesShown;

    protected override void OnEnabled()
    {
        timesShown++;
        base.OnEnabled();
    }

    protected override void dirtyUpdate()
    {
        if (referral.Exists())
        {
            referral.SetActive(!Bulwarked
                && !Prefs.Instance.SuppressSocialFeatures.Get().Get()
                && !Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial
                && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat);
        }
    }
}
