/*
 * Takes the open invitation out of the tie between two accounts, and leaves an unknown account or
 * a tie without an invitation as it is.
 */
using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>The player doesn't want to be friends. Nobody hears of it.</summary>
internal sealed class DeclineFriendInvitation : FriendRequest
{
    public required Guid AccountID { get; init; }

    protected override void Answer(Session session, Account account, Friends friends)
    {
        if (session.Server.Accounts.Find(AccountID) is { } inviter && friends.Between(account, inviter) is var tie && tie.HasFlag(Tie.IsInvited))
        {
            // Only this flag goes; a block held in the same tie stays.
            friends.Set(account, inviter, tie & ~Tie.IsInvited);
        }
    }
}
