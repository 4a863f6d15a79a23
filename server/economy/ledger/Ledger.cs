using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.conversations.collection;
using vantrel.server.conversations.wallet;
using vantrel.server.matches.state;
using vantrel.server.sessions;
using vantrel.server.situations;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.economy.ledger;

/// <summary>
/// The one way in which players get and lose what is worth something. What an account has is the sum of its entries; the sums are kept
/// beside them only for speed.
/// </summary>
internal sealed class Ledger
{
    private const string beginning = "beginning";

    private readonly LocalServer server;

    public Ledger(Database database, LocalServer server)
    {
        this.server = server;
        database.Run("""
            CREATE TABLE IF NOT EXISTS entries (
                number INTEGER PRIMARY KEY AUTOINCREMENT,
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                cause TEXT NOT NULL,
                reason TEXT NOT NULL,
                moment INTEGER NOT NULL,
                changes TEXT NOT NULL,
                UNIQUE (account, cause))
            """);
        database.Run("""
            CREATE TABLE IF NOT EXISTS balances (
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                currency INTEGER NOT NULL,
                amount INTEGER NOT NULL,
                PRIMARY KEY (account, currency)) WITHOUT ROWID
            """);
        database.Run("""
            CREATE TABLE IF NOT EXISTS copies (
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                archetype TEXT NOT NULL,
                tradable INTEGER NOT NULL,
                amount INTEGER NOT NULL,
                PRIMARY KEY (account, archetype, tradable)) WITHOUT ROWID
            """);
    }

    /// <summary>When something was last entered for anybody; long ago if nothing was.</summary>
    public static DateTimeOffset LatestMoment(Database database) =>
        DateTimeOffset.FromUnixTimeMilliseconds(database.Read("SELECT MAX(moment) FROM entries", static row => row.Number(0))[0]);

    /// <summary>How much the account has of every currency.</summary>
    public static Dictionary<Currency, int> BalancesOf(Account account)
    {
        var balances = Enum.GetValues<Currency>().ToDictionary(currency => currency, _ => 0);

        foreach (var (currency, amount) in account.Database.Read(
            "SELECT currency, amount FROM balances WHERE account = ?", row => ((Currency)row.Number(0), row.Number(1)), account.Number))
        {
            // Clients count no further.
            balances[currency] = (int)Math.Min(amount, int.MaxValue);
        }

        return balances;
    }

    /// <summary>What the account has gained and lost of everything in its collection. <see cref="Ownership"/> knows what it has in all.</summary>
    public static IEnumerable<Copies> CopiesOf(Account account) => account.Database.Read(
        "SELECT archetype, amount, tradable FROM copies WHERE account = ? AND amount != 0",
        row => new Copies(row.ID(0), (int)row.Number(1), row.Number(2) != 0),
        account.Number);

    /// <summary>Whether an event was entered for the account.</summary>
    public static bool Has(Account account, string cause) =>
        account.Database.Read("SELECT 1 FROM entries WHERE account = ? AND cause = ?", static _ => true, account.Number, cause).Count > 0;

    /// <summary>What an event cost the account; nothing if there was none.</summary>
    public static IEnumerable<Money> PaidFor(Account account, string cause) =>
        (find(account, cause) ?? []).OfType<Money>().Where(static money => money.Amount < 0).Select(static money => money with { Amount = -money.Amount });

    /// <summary>The latest event that was entered for a reason; null if there was none.</summary>
    public static string? LastCause(Account account, string reason) => account.Database.Read(
        "SELECT cause FROM entries WHERE account = ? AND reason = ? ORDER BY number DESC LIMIT 1", static row => row.Text(0), account.Number, reason)
            .FirstOrDefault();

    /// <summary>All that has happened to the account but for the oldest entries, as many as are known already.</summary>
    public static IEnumerable<(string Cause, Change[] Changes)> EntriesOf(Account account, int known) => account.Database.Read(
        "SELECT cause, changes FROM entries WHERE account = ? ORDER BY number LIMIT -1 OFFSET ?",
        static row => (row.Text(0), row.Thing<Change[]>(1)),
        account.Number,
        known);

    /// <summary>
    /// Has the account begin with this. Only the first time counts, so a situation is ahead of what everybody gets with the first sign-in.
    /// </summary>
    public static void Begin(Account account, params IReadOnlyList<Change> changes) => account.Database.Together(() =>
    {
        if (find(account, beginning) is null)
        {
            store(account, beginning, "What the player began with", account.Read<long>(AccountAttributes.CreatedOn), changes);
        }
    });

    /// <summary>Has the account begin with what everybody gets, or what its situation has in its place, unless it has begun.</summary>
    public void Begin(Account account) => account.Database.Together(() =>
    {
        if (find(account, beginning) is null)
        {
            Begin(account, Situation.Of(account).Purse(server.Content));
        }
    });

    /// <summary>
    /// Gives and takes. All is stored or nothing, and afterwards the player's client hears of it before anything that is sent later.
    /// </summary>
    /// <param name="account">Whose it is.</param>
    /// <param name="cause">
    /// Names the event rather than the request, like "quest 3 of 2026-12-24". An account has each once: entered again it changes nothing, and
    /// the first outcome comes back.
    /// </param>
    /// <param name="reason">Says in a few words what happened, for whoever looks into the ledger.</param>
    /// <param name="changes">If the account would have less than nothing of anything afterwards, the event is refused.</param>
    /// <param name="together">What else the feature notes with it. If it throws, nothing has happened.</param>
    /// <param name="answeredTo">
    /// Who hears of the items in the feature's own answer, as ProductsOpened and ProductsFulfilled have them; none if it has none. Told twice, they
    /// would count twice, so nothing is answered when the outcome <see cref="Outcome.IsRepeated"/>.
    /// </param>
    public Outcome Enter(
        Account account, string cause, string reason, IReadOnlyList<Change> changes, Action? together = null, Session? answeredTo = null) =>
            account.Database.Together(() =>
        {
            Begin(account);

            if (find(account, cause) is { } earlier)
            {
                return new Outcome(earlier, [], IsRepeated: true);
            }

            if (missing(account, changes) is { Length: > 0 } lacking)
            {
                return new Outcome([], lacking);
            }

            store(account, cause, reason, server.Time.GetUtcNow().ToUnixTimeMilliseconds(), changes);
            account.Database.OnceStored(() => tell(account, changes, answeredTo));

            if (changes.OfType<Copies>().Any(copies => copies.Amount > 0 && Printings.Of(server.Cards.Set).Find(copies.Archetype) is not null))
            {
                server.Achievements.NoteNewCards(account);
            }

            together?.Invoke();
            return new Outcome(changes, []);
        });

    /// <returns>Null if it wasn't entered; nothing if that can't be read any more.</returns>
    private static Change[]? find(Account account, string cause) =>
        !Has(account, cause) ? null
        : account.Database.Read("SELECT changes FROM entries WHERE account = ? AND cause = ?", static row => row.Thing<Change[]>(0), account.Number, cause)
            .FirstOrDefault([]);

    private static void store(Account account, string cause, string reason, long moment, IReadOnlyList<Change> changes)
    {
        account.Database.Run(
            "INSERT INTO entries (account, cause, reason, moment, changes) VALUES (?, ?, ?, ?, ?)",
            account.Number,
            cause,
            reason,
            moment,
            JsonSerializer.Serialize(changes, Json.Stored));

        foreach (var change in changes)
        {
            switch (change)
            {
                case Money money:
                    account.Database.Run(
                        "INSERT INTO balances VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET amount = amount + excluded.amount",
                        account.Number,
                        (int)money.Currency,
                        money.Amount);
                    break;

                case Copies copies:
                    account.Database.Run(
                        "INSERT INTO copies VALUES (?, ?, ?, ?) ON CONFLICT DO UPDATE SET amount = amount + excluded.amount",
                        account.Number,
                        copies.Archetype,
                        copies.IsTradable ? 1 : 0,
                        copies.Amount);
                    break;
            }
        }
    }

    /// <summary>One change for each thing of which there is more or less than before.</summary>
    private static IEnumerable<Change> sumsOf(IEnumerable<Change> changes) => changes
        .GroupBy(change => change with { Amount = 0 }, change => change.Amount)
        .Select(same => same.Key with { Amount = same.Sum() })
        .Where(change => change.Amount != 0);

    private Change[] missing(Account account, IReadOnlyList<Change> changes)
    {
        var losses = sumsOf(changes).Where(change => change.Amount < 0).ToArray();

        if (losses.Length == 0)
        {
            return [];
        }

        var balances = BalancesOf(account);
        var owned = losses.Any(loss => loss is Copies) ? Ownership.Of(account, server.Cards) : [];
        return [.. losses.Select(loss => loss with { Amount = (int)Math.Min(-(long)loss.Amount - has(loss), int.MaxValue) }).Where(lack => lack.Amount > 0)];

        int has(Change loss) => loss switch
        {
            Money money => balances[money.Currency],
            Copies { IsTradable: true } copies => owned.GetValueOrDefault(copies.Archetype).Tradable,
            Copies copies => owned.GetValueOrDefault(copies.Archetype).Nontradable,
            _ => 0,
        };
    }

    private void tell(Account account, IReadOnlyList<Change> changes, Session? answeredTo)
    {
        if (server.Registry.Of(account) is not { } session)
        {
            return;
        }

        var sums = sumsOf(changes).ToArray();
        var balances = BalancesOf(account);

        if (sums.OfType<Money>().ToDictionary(money => (int)money.Currency, money => balances[money.Currency]) is { Count: > 0 } changed)
        {
            session.Send(new CurrencyChanged(changed));
        }

        var copies = sums.OfType<Copies>().ToArray();

        // Most entries are of money, which changes no price.
        if (copies.Length == 0)
        {
            return;
        }

        // Whoever has signed in elsewhere just then never hears that answer.
        var isAnswered = session == answeredTo;

        if (!isAnswered && copies.Where(some => some.Amount > 0).SelectMany(Item.Of).ToArray() is { Length: > 0 } gained)
        {
            session.Send(new ItemsAddedToCollection(gained));
        }

        if (!isAnswered && copies.Where(some => some.Amount < 0).Select(CollectionCount.OfLost).ToArray() is { Length: > 0 } lost)
        {
            session.Send(new ItemsRemovedFromCollectionById(lost));
        }

        server.Shop.TellIfChanged(session, account);
    }
}
