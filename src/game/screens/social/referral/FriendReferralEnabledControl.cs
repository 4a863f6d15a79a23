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
