using vantrel.prompts;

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

    public void Event_DisplayPrompt() => CommandUtil.Execute(new DisplayVantrelPrompt(scope, new ReferAFriendPrompt("")));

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
