using vantrel.login.account;
using vantrel.profile;
using vantrel.prompts;
using vrk.core.account;

namespace vantrel.social.referral;

/// <summary>Opens the page on which the player invites friends. Once they have seen that there is one, its sign is small for the session.</summary>
public sealed class DisplayReferAFriendPromptOnSelect : Component
{
    [Authored]
    private VantrelModalScope scope = VantrelModalScope.Session;

    [Authored]
    private bool shouldLockExpendPerSession;

    /// <summary>Shows only the first time.</summary>
    [Authored]
    private SceneObject? expanded;

    private IVantrelSocialProvider? friends;

    public void Event_DisplayPrompt() => CommandUtil.Execute(
        AccountProvider.Find().Account.IsGuest() ? new ShowRegistrationRequiredPrompt() : new DisplayVantrelPrompt(scope, new ReferAFriendPrompt("")));

    protected override void OnEnabled()
    {
        if (shouldLockExpendPerSession && expanded.Exists() && Finder.TryFind(out friends))
        {
            expanded.SetActive(!friends.FriendReferralSocialCollapsed);
        }
    }

    protected override void OnDisabled()
    {
        if (friends.Exists())
        {
            friends.FriendReferralSocialCollapsed = true;
        }
    }
}
