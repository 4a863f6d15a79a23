/*
 * Asks first, and a refusal ends the command with nothing changed. After a yes the friend is
 * removed, and then ReportUserCommand sends the chat log and tells the player the result.
 */
using System.Collections;
using vantrel.prompts;
using vantrel.social.friends;

namespace vantrel.social.reports;

/// <summary>Reports a friend with all that was said, and ends the friendship, if the player really wants that.</summary>
public sealed class ReportUserForChatCommand(string chatLog, Friend friend) : Command
{
    protected override IEnumerator execute()
    {
        var question = BinaryPrompt.BeforeLoss(
            "reportuserchat.confirm.body.label",
            "deckbuilder.dialog.cancelbutton",
            "deckbuilder.dialog.confirm",
            "reportuserchat.confirm.header.label");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (!question.Result)
        {
            yield break;
        }

        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();

        // Looked up again, as the friendship may have ended while the question was open; the
        // report goes out regardless.
        if (friends.GetFriendByAccountID(friend.AccountID) is { } known)
        {
            friends.RemoveFriend(known);
        }

        yield return ReportUserCommand.ForChat(friend.Screenname, friend.AccountID, chatLog);
    }
}
