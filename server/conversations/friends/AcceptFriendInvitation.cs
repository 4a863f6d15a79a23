using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>The player wants to be friends with somebody who has asked them.</summary>
internal sealed class AcceptFriendInvitation : FriendRequest
{
    public required Guid AccountID { get; init; }

    protected override void Answer(Session session, Account account, Friends friends)
    {
        var inviter = Find(session, AccountID);

        switch (friends.Between(account, inviter))
        {
            // The other one has accepted as well, and both were told.
            case var tie when tie.HasFlag(Tie.Friends):
                session.SendOnceStored(new FriendAdded(FriendRosterEntry.Of(session.Server, inviter, "Friends")));
                break;

            case var tie when tie.HasFlag(Tie.IsInvited) && !tie.HasFlag(Tie.IsBlocked):
                Befriend(session, account, inviter);
                break;

            default: throw new RefusedException("friend.invitation.over");
        }
    }
}
