using System.Globalization;
using vantrel.server.situations;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.accounts;

/// <summary>All accounts, by the ways in which players prove who they are.</summary>
internal sealed class Accounts
{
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
    }

    public Account? Find(Guid id) => find("id", id);

    public Account? Find(long number) => find("number", number);

    public Account? Find(string username) => find("username", username);

    /// <summary>None unless there is such an account and the password is its own.</summary>
    public Account? SignIn(string username, string password) =>
        database.Read("SELECT password FROM accounts WHERE username = ?", row => row.TextOrNone(0), username) is [{ } stored]
        && Passwords.Match(password, stored)
            ? Find(username)
            : null;

    /// <summary>Makes an account that begins in the situation. One of the same name is gone afterwards.</summary>
    public Account Make(string username, string password, Situation situation)
    {
        var account = null as Account;
        var hash = Passwords.Hash(password, passwordRounds);

        database.Together(() =>
        {
            database.Run("DELETE FROM accounts WHERE username = ?", username);
            account = make(username, hash, null, situation);
        });

        return account!;
    }

    /// <summary>The account of whoever plays on this device without having registered. The first time it is made.</summary>
    public Account Guest(string device, Situation situation)
    {
        var account = null as Account;

        database.Together(() =>
        {
            account = find("device", device);

            if (account is null)
            {
                var name = $"guest_{Guid.NewGuid().ToString("N")[..8]}";
                account = make(name, null, device, situation);
                account.Write(new GameAttribute(AccountAttributes.IsGuest, true));
            }
        });

        return account!;
    }

    private Account make(string username, string? password, string? device, Situation situation)
    {
        database.Run("INSERT INTO accounts (id, username, password, device) VALUES (?, ?, ?, ?)", Guid.NewGuid(), username, password, device);
        var account = Find(username)!;
        account.Write(new GameAttribute(AccountAttributes.CreatedOn, time.GetUtcNow().ToUnixTimeMilliseconds()));
        account.Write(new GameAttribute(AccountAttributes.ScreenName, username.Split('@')[0]));
        account.Write(new GameAttribute(AccountAttributes.ScreenNameID, account.Number.ToString("D4", CultureInfo.InvariantCulture)));
        situation.Prepare(account);
        return account;
    }

    private Account? find(string column, object value) =>
        database.Read($"SELECT number, id, username FROM accounts WHERE {column} = ?", row => new Account(database, row.Number(0), row.ID(1), row.Text(2)), value)
            is [var account] ? account : null;
}
