using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>The player wants to hear nothing of somebody any more.</summary>
internal sealed class BlockFriend : FriendRequest
{
    public required Guid AccountID { get; init; }

    protected override void Answer(Session session, Account account, Friends friends)
    {
        var other = Find(session, AccountID);

        if (other.ID == account.ID)
        {
            throw new RefusedException("friend.self");
        }

        var tie = friends.Between(account, other);

        // Clients take the news that somebody isn't a friend for the end of a block, so it comes first, and only if they were one.
        if (tie.HasFlag(Tie.Friends))
        {
            Part(session, account, other);
        }

        if (!tie.HasFlag(Tie.Blocks))
        {
            friends.Set(account, other, (tie & Tie.IsBlocked) | Tie.Blocks);
            session.SendOnceStored(new FriendAdded(FriendRosterEntry.Of(session.Server, other, "Blocking")));
        }

        session.SendOnceStored(new FriendBlocked(other.ID));
    }
}

internal sealed record FriendBlocked(Guid AccountID);
