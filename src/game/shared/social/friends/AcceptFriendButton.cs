using System.Collections;
using vantrel.prompts;
using vrk.core.ui.text.nodes;
using vrk.engine.text;

namespace vantrel.social.friends;

/// <summary>The player answers somebody who wants to be friends.</summary>
public sealed class AcceptFriendButton : Subscriber<Friend>
{
    public void Accept()
    {
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        var invitation = friends.GetIncomingFriendInviteByFriend(Model!)
            ?? throw new InvalidOperationException($"No friend invite to accept/reject from {Model}");
        CommandUtil.Execute(friends.Friends.Count < friends.MaxRosterLimit ? ask(friends, invitation) : tellFull(friends, invitation));
    }

    private static IEnumerator ask(IVantrelSocialProvider friends, FriendInvite invitation)
    {
        var question = new CancellableBinaryPrompt(
            "social.friendRequest",
            "social.friendRequest.decline",
            "social.friendRequest.accept",
            L.LT("social.friendRequest.title", Markup.Escape(invitation.Inviter.Screenname)));
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result is { Value: true })
        {
            friends.AcceptIncomingFriendInvite(invitation);
        }
        else if (question.Result is { Value: false })
        {
            friends.RejectIncomingFriendInvite(invitation);
        }
    }

    private static IEnumerator tellFull(IVantrelSocialProvider friends, FriendInvite invitation)
    {
        var question = new BinaryPrompt(
            L.LT("social.friendRequest.rosterLimitReached.message", Markup.Escape(invitation.Inviter.Screenname)),
            "prompt.generic.cancel",
            "social.friendRequest.rosterLimitReached.declineRequest",
            "social.friendRequest.rosterLimitReached.title",
            dismissChoice: false);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result)
        {
            friends.RejectIncomingFriendInvite(invitation);
        }
    }
}
