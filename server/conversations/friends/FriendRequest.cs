using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.friends;

/// <summary>Something that a player wants of somebody else. Both hear what has come of it only once it is stored.</summary>
internal abstract class FriendRequest : Request
{
    /// <summary>For whoever doesn't exist, and whoever doesn't want to hear of the player: nobody learns which.</summary>
    protected const string Unknown = "friend.account.not.found";

    public sealed override object Refuse(string reason) => new FriendError(reason);

    protected sealed override void Answer(Session session, Account account)
    {
        session.Server.Features.Expect("Social");
        account.Database.Together(() => Answer(session, account, session.Server.Friends));
    }

    protected abstract void Answer(Session session, Account account, Friends friends);

    protected static Account Find(Session session, Guid id) => session.Server.Accounts.Find(id) ?? throw new RefusedException(Unknown);

    /// <summary>They are friends from now on, and see each other in their lists.</summary>
    protected static void Befriend(Session session, Account account, Account other)
    {
        var friends = session.Server.Friends;

        if (!friends.HasRoom(account))
        {
            throw new RefusedException("friend.full");
        }

        if (!friends.HasRoom(other))
        {
            throw new RefusedException("friend.full.other");
        }

        friends.Befriend(account, other);
        session.Server.Registry.Tell(account, new FriendAdded(FriendRosterEntry.Of(session.Server, other, "Friends")));
        session.Server.Registry.Tell(other, new FriendAdded(FriendRosterEntry.Of(session.Server, account, "Friends")));
    }

    /// <summary>They are friends no longer, whoever wanted that.</summary>
    protected static void Part(Session session, Account account, Account other)
    {
        session.Server.Friends.Set(account, other, Tie.None);
        session.Server.Registry.Tell(account, new FriendRemoved(other.ID));
        session.Server.Registry.Tell(other, new FriendRemoved(account.ID));

        // On its own: those who begin matches wait for the database, and this would wait for them.
        account.Database.OnceStored(() => _ = Task.Run(() =>
        {
            session.Server.Challenges.EndBetween(account, other);
            session.Server.Matches.Spectators.StopBetween(account, other);
        }));
    }
}

internal sealed record FriendError([property: JsonPropertyName("msg")] LocalizableText Message);

internal record ChatUserInfo(Guid AccountID, string DisplayName)
{
    public static ChatUserInfo Of(Account account) => new(account.ID, People.NameOf(account));
}

/// <param name="Status">"Invited", "Blocking" or "Friends".</param>
/// <param name="Presence">"Offline" for whoever isn't a friend.</param>
internal sealed record FriendRosterEntry(Guid AccountID, string DisplayName, string Status, string Presence) : ChatUserInfo(AccountID, DisplayName)
{
    public static FriendRosterEntry Of(LocalServer server, Account account, string status) =>
        new(account.ID, People.NameOf(account), status, status == "Friends" ? server.Friends.PresenceOf(account) : "Offline");
}

internal sealed record FriendAdded(FriendRosterEntry Friend);

internal sealed record FriendRemoved(Guid AccountID);
