using System.Globalization;
using vantrel.server.friends;
using vantrel.server.situations;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.accounts;

/// <summary>All accounts, by the ways in which players prove who they are.</summary>
internal sealed class Accounts
{
    /// <summary>The note that says that nobody has shown yet that the account's e-mail address is theirs.</summary>
    public const string AwaitsVerification = "AwaitsVerification";

    private const string closed = "Closed";

    private readonly Database database;
    private readonly TimeProvider time;
    private readonly int passwordRounds;

    public Accounts(Database database, TimeProvider time, int passwordRounds)
    {
        this.database = database;
        this.time = time;
        this.passwordRounds = passwordRounds;

        database.Run("""
            CREATE TABLE IF NOT EXISTS accounts (
                number INTEGER PRIMARY KEY AUTOINCREMENT,
                id TEXT NOT NULL UNIQUE,
                username TEXT NOT NULL UNIQUE COLLATE NOCASE,
                password TEXT,
                device TEXT UNIQUE)
            """);
        database.Run("""
            CREATE TABLE IF NOT EXISTS attributes (
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                key INTEGER NOT NULL,
                value TEXT NOT NULL,
                PRIMARY KEY (account, key)) WITHOUT ROWID
            """);
        database.Run("""
            CREATE TABLE IF NOT EXISTS notes (
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                name TEXT NOT NULL,
                value TEXT NOT NULL,
                PRIMARY KEY (account, name)) WITHOUT ROWID
            """);

        // The server may have been killed before their last sessions were over.
        database.Run("DELETE FROM accounts WHERE username = 'closed ' || id");
    }

    public static bool IsClosed(Account account) => account.Note<bool>(closed);

    public Account? Find(Guid id) => find("id", id);

    public Account? Find(long number) => find("number", number);

    public Account? Find(string username) => find("username", username);

    /// <summary>Those for which something is noted under a name.</summary>
    public IEnumerable<Account> With(string note) =>
        database.Read("SELECT account FROM notes WHERE name = ?", static row => row.Number(0), note).Select(Find).OfType<Account>();

    /// <summary>
    /// None unless there is such an account and the password is its own. Whoever takes the name by which others know somebody keeps them from nothing:
    /// then it is the password that tells who is meant.
    /// </summary>
    public Account? SignIn(string username, string password)
    {
        var account = FindWithPassword(username);

        if (account is not null && IsOpenedBy(password, account))
        {
            return account;
        }

        Account[] namesakes = [.. People.AllNamed(this, database, username).Where(one => one.ID != account?.ID && IsOpenedBy(password, one))];
        return namesakes is [var only] ? only : null;
    }

    /// <summary>Whether the password is the account's own, and not that of another one with the same name.</summary>
    public bool IsOpenedBy(string password, Account account) => Passwords.Match(password, hashOf(account));

    /// <summary>
    /// The account that somebody means who signs in. They can also give the name by which others know them, if nobody else has it. None if there
    /// is no such account, or if no password opens it, as with guests.
    /// </summary>
    /// <param name="username">What they have typed.</param>
    public Account? FindWithPassword(string username) =>
        (Find(username) ?? People.FindNamed(this, database, username)) is { } account && hashOf(account).Length > 0 ? account : null;

    /// <summary>Nothing else opens the account from now on: tokens that were given for the old one count no more.</summary>
    /// <param name="account">Whose it is.</param>
    /// <param name="password">The new one.</param>
    /// <param name="kept">When the one was given with which the player goes on where they are, in milliseconds since 1970; 0 for none.</param>
    public void SetPassword(Account account, string password, long kept = 0)
    {
        var hash = Passwords.Hash(password, passwordRounds);
        database.Together(() =>
        {
            database.Run("UPDATE accounts SET password = ? WHERE number = ?", hash, account.Number);
            account.SetNote(Tokens.NoneBefore, time.GetUtcNow().ToUnixTimeMilliseconds());
            account.SetNote(Tokens.ButFor, kept);
        });
    }

    /// <summary>Makes an account that begins in the situation, or lets the one of that name begin again.</summary>
    public Account Make(string username, string password, Situation situation) => make(username, password, situation, replaces: true)!;

    /// <summary>Makes an account for somebody who registers. None if the name is taken.</summary>
    public Account? MakeNew(string username, string password, Situation situation) => make(username, password, situation, replaces: false);

    private Account? make(string username, string password, Situation situation, bool replaces)
    {
        // Everybody knows that of the test accounts, which are made anew at each sign-in.
        var hash = Passwords.Hash(password, password == LocalServer.TestPassword ? 1 : passwordRounds);
        return database.Together(() =>
        {
            var known = Find(username);

            if (known is not null && !replaces)
            {
                return null;
            }

            // With the account goes all that belongs to it, whatever features have made of it.
            database.Run("DELETE FROM accounts WHERE number = ?", known?.Number);
            database.Run(
                "INSERT INTO accounts (number, id, username, password) VALUES (?, ?, ?, ?)", known?.Number, known?.ID ?? Guid.NewGuid(),
                known?.Username ?? username, hash);
            var account = Find(username)!;
            begin(account, situation);
            return account;
        });
    }

    /// <summary>The account of whoever plays on this device without having registered. The first time it is made.</summary>
    public Account Guest(string device, Situation situation) => database.Together(() =>
    {
        if (find("device", device) is { } known)
        {
            return known;
        }

        var id = Guid.NewGuid();
        database.Run("INSERT INTO accounts (id, username, device) VALUES (?, ?, ?)", id, $"guest_{id.ToString("N")[..8]}", device);
        var guest = Find(id)!;
        guest.Write(new GameAttribute(AccountAttributes.IsGuest, true));
        begin(guest, situation);
        return guest;
    });

    /// <summary>Keeps an account for somebody whom the computer plays. Nobody can sign in to it.</summary>
    public void KeepCompanion(Guid id, string name) => database.Together(() =>
    {
        // Numbers below 0, so that people are counted from 1; and each keeps theirs, whoever joins them later.
        database.Run(
            "INSERT OR IGNORE INTO accounts (number, id, username) SELECT MIN(COALESCE(MIN(number), 0), 0) - 1, ?, ? FROM accounts", id, $"friend {id}");
        Find(id)!.Write(new GameAttribute(AccountAttributes.ScreenName, name), new GameAttribute(AccountAttributes.ScreenNameID, People.ComputersNumber));
    });

    /// <summary>
    /// Gives a guest an account with a name and a password. Their device still opens it until <see cref="ForgetDevice"/>. None if the name is taken.
    /// </summary>
    public Account? Register(Account guest, string username, string password, string screenName)
    {
        var hash = Passwords.Hash(password, passwordRounds);
        return database.Together(() =>
        {
            if (Find(username) is not null)
            {
                return null;
            }

            database.Run("UPDATE accounts SET username = ?, password = ? WHERE number = ?", username, hash, guest.Number);
            guest.Write(new GameAttribute(AccountAttributes.IsGuest, false), new GameAttribute(AccountAttributes.ScreenName, screenName));
            guest.SetNote(AwaitsVerification, true);
            return Find(username);
        });
    }

    /// <summary>
    /// Has only the name and the password open the account, once the player knows that it has them: the answer to their registration can be lost, and
    /// whoever plays on as a guest then would find nothing that was theirs.
    /// </summary>
    public void ForgetDevice(Account account) =>
        database.Run("UPDATE accounts SET device = NULL WHERE number = ? AND device IS NOT NULL", account.Number);

    /// <summary>Lets nobody in any more, and frees the name. Whoever plays can go on until they leave.</summary>
    public void Close(Account account)
    {
        database.Run("UPDATE accounts SET username = ?, password = NULL, device = NULL WHERE number = ?", $"closed {account.ID}", account.Number);
        account.SetNote(closed, true);
    }

    /// <summary>Forgets an account that was closed, with all that belonged to it.</summary>
    public void DeleteIfClosed(Account account)
    {
        if (IsClosed(account))
        {
            database.Run("DELETE FROM accounts WHERE number = ?", account.Number);
        }
    }

    private void begin(Account account, Situation situation)
    {
        account.Write(new GameAttribute(AccountAttributes.CreatedOn, time.GetUtcNow().ToUnixTimeMilliseconds()));
        account.Write(new GameAttribute(AccountAttributes.ScreenName, account.Username.Split('@')[0]));
        account.Write(new GameAttribute(AccountAttributes.ScreenNameID, account.Number.ToString("D4", CultureInfo.InvariantCulture)));
        situation.Begin(account);
    }

    /// <returns>Empty if no password opens it.</returns>
    private string hashOf(Account account) =>
        database.Read("SELECT password FROM accounts WHERE number = ?", row => row.TextOrNone(0), account.Number) is [{ } stored] ? stored : "";

    private Account? find(string column, object value) =>
        database.Read(
            $"SELECT number, id, username FROM accounts WHERE {column} = ?", row => new Account(database, row.Number(0), row.ID(1), row.Text(2)), value)
            is [var account] ? account : null;
}
