using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.storage;

namespace vantrel.server.friends;

/// <summary>Who is whose friend, has asked to be, or wants to hear nothing of somebody; and who is there.</summary>
internal sealed class Friends
{
    /// <summary>Nobody can have more.</summary>
    public const int Most = 250;

    private readonly Database database;
    private readonly LocalServer server;

    private readonly Pace news;
    private readonly Lock telling = new();

    public Friends(Database database, LocalServer server)
    {
        (this.database, this.server, news) = (database, server, new Pace(30, TimeSpan.FromMinutes(1), server.Time));
        (Invitations, Messages) = (new Pace(20, TimeSpan.FromHours(1), server.Time), new Pace(10, TimeSpan.FromSeconds(10), server.Time));
        Visits = new Pace(20, TimeSpan.FromMinutes(1), server.Time);

        // One row for a pair, as the one with the lower number sees it.
        database.Run("""
            CREATE TABLE IF NOT EXISTS ties (
                one INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                other INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                tie INTEGER NOT NULL,
                PRIMARY KEY (one, other)) WITHOUT ROWID
            """);
        database.Run("CREATE INDEX IF NOT EXISTS tiesOfOthers ON ties (other)");
    }

    /// <summary>How often players ask others to be friends.</summary>
    public Pace Invitations { get; }

    /// <summary>How fast they write to their friends.</summary>
    public Pace Messages { get; }

    /// <summary>How often they come to watch friends. Each time the match stops to tell them how things are.</summary>
    public Pace Visits { get; }

    public Tie Between(Account one, Account other) =>
        database.Read(
            "SELECT tie FROM ties WHERE one = ? AND other = ?",
            static row => (Tie)row.Number(0),
            Math.Min(one.Number, other.Number),
            Math.Max(one.Number, other.Number)) is [var tie]
                ? seenBy(one.Number < other.Number, tie)
                : Tie.None;

    public bool Are(Account one, Account other) => Between(one, other).HasFlag(Tie.Friends);

    public void Befriend(Account one, Account other) => Set(one, other, Tie.Friends);

    /// <summary>Forgets what they were to each other before.</summary>
    public void Set(Account one, Account other, Tie tie) => database.Run(
        "INSERT OR REPLACE INTO ties VALUES (?, ?, ?)",
        Math.Min(one.Number, other.Number), Math.Max(one.Number, other.Number), (int)seenBy(one.Number < other.Number, tie));

    /// <summary>All to whom the account is this.</summary>
    public List<Account> Of(Account account, Tie tie = Tie.Friends) =>
    [
        .. database.Read(
                "SELECT other, 1, tie FROM ties WHERE one = ?1 UNION ALL SELECT one, 0, tie FROM ties WHERE other = ?1",
                static row => (Number: row.Number(0), Tie: seenBy(row.Number(1) == 1, (Tie)row.Number(2))),
                account.Number)
            .Where(found => found.Tie.HasFlag(tie))
            .Select(found => server.Accounts.Find(found.Number))
            .OfType<Account>(),
    ];

    public bool HasRoom(Account account) => Of(account).Count < Most;

    /// <summary>What others see of a player now.</summary>
    public string PresenceOf(Account account) => server.Companions.PresenceOf(account.ID)
        ?? (server.Registry.Of(account) is { } session ? presenceOf(session) : "Offline");

    /// <summary>Whether a question may come up on their screen. Their friends see it before they ask.</summary>
    public bool IsFree(Account account) => PresenceOf(account) == "Online";

    /// <summary>
    /// The player hears how they are now, and so do their friends if it is news to them. What they say counts only as long as they are there.
    /// </summary>
    public void TellPresence(Session session, string presence)
    {
        session.Presence = presence;
        session.Send(new FriendPresence(session.Account!.ID, presenceOf(session)));
        TellPresence(session);
    }

    /// <summary>Friends hear how the player is now, if it is news to them.</summary>
    public void TellPresence(Session session)
    {
        if (presenceOf(session) != session.ToldPresence && news.TryGoOn(session.Account!))
        {
            TellFriends(session.Account!);
        }
    }

    public void TellFriends(Account account)
    {
        var friends = Of(account);

        // Several things can happen to a player at once. What is said last has to be how they are then.
        lock (telling)
        {
            var message = new FriendPresence(account.ID, PresenceOf(account));
            server.Registry.Of(account)?.ToldPresence = message.Presence;
            friends.ForEach(friend => server.Registry.Of(friend)?.Send(message));
        }
    }

    /// <summary>Whoever is in a match but doesn't play watches one, or looks at the end of their own.</summary>
    private string presenceOf(Session session) =>
        session.Presence == "InGame" && server.Matches.Of(session.Account!) is null ? "Observing" : session.Presence;

    private static Tie seenBy(bool isOne, Tie tie) => isOne ? tie
        : (tie & Tie.Friends) | swap(tie, Tie.Invites, Tie.IsInvited) | swap(tie, Tie.Blocks, Tie.IsBlocked);

    private static Tie swap(Tie tie, Tie mine, Tie theirs) => (tie.HasFlag(mine) ? theirs : Tie.None) | (tie.HasFlag(theirs) ? mine : Tie.None);
}

internal sealed record FriendPresence(Guid AccountID, string Presence);
