using System.Collections;
using vantrel.navigation;
using vantrel.social.chat;
using vrk.core.account;

namespace vantrel.social.challenges;

/// <summary>Leads the player home after a match with a friend, to their conversation: they may want another one, or talk about it.</summary>
/// <param name="opponent">Whoever is no friend any more has no conversation.</param>
public sealed class ReturnToFriend(AccountID? opponent) : Command
{
    protected override IEnumerator execute()
    {
        yield return new GoToLanding();

        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing
            && Finder.FindOrThrow<IVantrelSocialProvider>() is { Bulwarked: false } friends
            && friends.GetFriendByAccountID(opponent) is { } friend)
        {
            VantrelChatProvider.Find().ChatData?.Talk(friend);
        }
    }
}
