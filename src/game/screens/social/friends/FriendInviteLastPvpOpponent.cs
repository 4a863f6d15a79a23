/*
 * Puts a yes-or-no question to the player as a command and, after a yes, sends the invitation,
 * whose callback notes it on the opponent's data.
 */
using System.Collections;
using vantrel.prompts;
using vantrel.social.chat;

namespace vantrel.social.friends;

/// <summary>Asks the last opponent to be friends.</summary>
public sealed class FriendInviteLastPvpOpponent : Subscriber<LastPlayedOpponent>
{
    public void Event_InviteLastPlayedOpponent() => CommandUtil.Execute(ask());

    private IEnumerator ask()
    {
        var question = new BinaryPrompt(
            L.LT("social.addLast.confirm.body", Model!.ScreenName ?? ""),
            "social.addfriend.decline",
            "social.addfriend.accept",
            "social.addLast.confirm.header",
            dismissChoice: false);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        // ID and model are taken after the answer, so the callback notes the same account on the
        // same object even if Model changes.
        if (question.Result && Model is { ID: { } opponent } last)
        {
            Finder.FindOrThrow<IVantrelSocialProvider>().SendOutgoingFriendInvite(opponent, () => last.NoteInvitation(opponent));
        }
    }
}
