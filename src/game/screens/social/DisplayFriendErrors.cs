/*
 * Listens for friend errors from the session while enabled and answers each with a prompt. An
 * ordinary error shows its own ID as text. An unknown address leads to offer() instead, if the
 * referral feature is on and the player isn't in a match: it asks first and opens the referral
 * prompt after a yes.
 */
using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.social.referral;
using vrk.core.social.messages;
using vrk.core.switchboard;

namespace vantrel.social;

/// <summary>Tells the player why something that they wanted of somebody can't be done. Whom the game doesn't know they can bring.</summary>
public sealed class DisplayFriendErrors : Component
{
    private const string AddFriendEmailError = "friend.account.not.found";
    private const string FriendReferralFeature = "friendreferralfeature";

    protected override void OnEnabled() => SessionProvider.Find().AddListener<FriendError>(show);

    protected override void OnDisabled()
    {
        // The session can be gone before this is disabled; then there is nothing to take the
        // listener from.
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<FriendError>(show);
        }
    }

    private void show(FriendError error) => CommandUtil.Execute(
        error.Message?.ID == AddFriendEmailError
        && Finder.TryFind(out FeatureSwitchboard? features) && features.GetStatus(FriendReferralFeature)
        && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat
            ? offer()
            : new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(error.Message?.ID ?? "", "dialog.error.title")));

    private static IEnumerator offer()
    {
        var question = new BinaryPrompt("referral.addfriend.error", "prompt.generic.no", "prompt.generic.yes", dismissChoice: false);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result)
        {
            var name = Finder.FindOrThrow<ContactList>().CurrentFriendRequestName;
            // What was typed goes along if it can be an address: "ann@home" is filled in, the
            // plain name "ann" leaves the field empty.
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new ReferAFriendPrompt(name.Contains('@') ? name : ""));
        }
    }
}
