using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>The player wants to see their friends, and whom they block.</summary>
internal sealed class GetFriendRoster : FriendRequest
{
    protected override void Answer(Session session, Account account, Friends friends) => session.SendOnceStored(new FriendRoster(
    [
        .. friends.Of(account).Select(friend => FriendRosterEntry.Of(session.Server, friend, "Friends")),
        .. friends.Of(account, Tie.Blocks).Select(other => FriendRosterEntry.Of(session.Server, other, "Blocking")),
    ]));
}

internal sealed record FriendRoster(FriendRosterEntry[] Roster);
