/*
 * Accept finds the invitation that the friend in Model has sent, and throws if there is none. It
 * then runs one of two coroutines through CommandUtil: ask while the roster has room, tellFull
 * when it has none. Both yield a prompt for the session first and read its Result only afterwards,
 * then pass the answer to the social provider or, for a block, to the ContactList.
 */
using System.Collections;
using vantrel.prompts;
using vrk.core.ui.text.nodes;

namespace vantrel.social.friends;

/// <summary>The player answers somebody who wants to be friends.</summary>
public sealed class AcceptFriendButton : Subscriber<Friend>
{
    public void Accept()
    {
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        var invitation = friends.GetIncomingFriendInviteByFriend(Model!)
            ?? throw new InvalidOperationException($"No friend invite to accept/reject from {Model}");
        // Reaching the limit already counts as full: with 3 friends and a limit of 3, 3 < 3 is
        // false, so tellFull runs, which has no way to accept.
        CommandUtil.Execute(friends.Friends.Count < friends.MaxRosterLimit ? ask(friends, invitation) : tellFull(friends, invitation));
    }

    private static IEnumerator ask(IVantrelSocialProvider friends, FriendInvite invitation)
    {
        var question = new Question(invitation.Inviter);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result == Question.Accept)
        {
            friends.AcceptIncomingFriendInvite(invitation);
        }
        else if (question.Result == Question.Decline)
        {
            friends.RejectIncomingFriendInvite(invitation);
        }
        else if (question.Result == Question.Block)
        {
            Finder.FindOrThrow<ContactList>().BlockInviter(invitation);
        }
    }

    private static IEnumerator tellFull(IVantrelSocialProvider friends, FriendInvite invitation)
    {
        var question = BinaryPrompt.BeforeLoss(
            L.LT("social.friendRequest.rosterLimitReached.message", invitation.Inviter.Screenname),
            "prompt.generic.cancel",
            "social.friendRequest.rosterLimitReached.declineRequest",
            "social.friendRequest.rosterLimitReached.title");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        // Only a true Result rejects the invitation. Otherwise nothing is called, and it can still
        // be answered later.
        if (question.Result)
        {
            friends.RejectIncomingFriendInvite(invitation);
        }
    }

    /// <summary>Whoever closes it answers later.</summary>
    private sealed class Question(Friend inviter) : GenericChoicePrompt<PromptChoice>(
        "social.friendRequest", [Decline, Block, Accept], L.LT("social.friendRequest.title", inviter.Screenname))
    {
        public static readonly PromptChoice Decline = new("social.friendRequest.decline", PromptChoice.ButtonTypes.Red);
        public static readonly PromptChoice Block = new("social.blockfriend.title", PromptChoice.ButtonTypes.Blue);
        public static readonly PromptChoice Accept = new("social.friendRequest.accept", PromptChoice.ButtonTypes.Green);

        /// <summary>
        /// Null equals none of the three choices, so ask falls through all its branches and leaves
        /// the invitation as it is.
        /// </summary>
        public override void Dismiss() => Resolve(null!);
    }
}
