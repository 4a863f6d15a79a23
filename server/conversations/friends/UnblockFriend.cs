/*
 * Lifts the player's own block and tells only the player's session.
 */
using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>The player may hear of somebody again.</summary>
internal sealed class UnblockFriend : FriendRequest
{
    public required Guid AccountID { get; init; }

    /// <summary>
    /// Invitations call this too; both callers check for Tie.Blocks first.
    /// </summary>
    public static void Unblock(Session session, Account account, Account other)
    {
        var friends = session.Server.Friends;
        // Only the player's block is cleared: if the other one blocks them as well, IsBlocked
        // remains.
        friends.Set(account, other, friends.Between(account, other) & ~Tie.Blocks);
        // BlockFriend put a "Blocking" entry into the roster, and this takes it out.
        session.SendOnceStored(new FriendRemoved(other.ID));
        session.SendOnceStored(new FriendUnblocked(other.ID));
    }

    protected override void Answer(Session session, Account account, Friends friends)
    {
        var other = Find(session, AccountID);

        if (friends.Between(account, other).HasFlag(Tie.Blocks))
        {
            Unblock(session, account, other);
        }
        else
        {
            // Without a block there is nothing to store, but the client still gets its
            // confirmation.
            session.SendOnceStored(new FriendUnblocked(other.ID));
        }
    }
}

internal sealed record FriendUnblocked(Guid AccountID);
