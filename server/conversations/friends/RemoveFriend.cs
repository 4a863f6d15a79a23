using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>The player ends a friendship.</summary>
internal sealed class RemoveFriend : FriendRequest
{
    public required Guid AccountID { get; init; }

    protected override void Answer(Session session, Account account, Friends friends)
    {
        if (session.Server.Accounts.Find(AccountID) is { } friend && friends.Are(account, friend))
        {
            Part(session, account, friend);
        }
        else
        {
            // Their client still shows somebody who has gone meanwhile.
            session.SendOnceStored(new FriendRemoved(AccountID));
        }
    }
}
