/*
 * Sends one roster with friends first and blocked accounts after them, both read within the same
 * Together call. Blocked ones appear as "Offline", because FriendRosterEntry.Of looks up a
 * presence only for the status "Friends".
 */
using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.friends;

/// <summary>The player wants to see their friends, and whom they block.</summary>
internal sealed class GetFriendRoster : Request
{
    protected override void Answer(Session session, Account account) => account.Database.Together(() => session.SendOnceStored(new FriendRoster(
    [
        .. session.Server.Friends.Of(account).Select(friend => FriendRosterEntry.Of(session.Server, friend, "Friends")),
        .. session.Server.Friends.Of(account, Tie.Blocks).Select(other => FriendRosterEntry.Of(session.Server, other, "Blocking")),
    ])));
}

internal sealed record FriendRoster(FriendRosterEntry[] Roster);
