using vantrel.server.accounts;
using vantrel.server.storage;

namespace vantrel.server.friends;

/// <summary>Who is whose friend. That always holds for both.</summary>
internal sealed class Friends
{
    private readonly Database database;

    public Friends(Database database)
    {
        this.database = database;
        database.Run("""
            CREATE TABLE IF NOT EXISTS friends (
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                friend INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                PRIMARY KEY (account, friend)) WITHOUT ROWID
            """);
    }

    public bool Are(Account one, Account other) =>
        database.Read("SELECT 1 FROM friends WHERE account = ? AND friend = ?", static _ => true, one.Number, other.Number).Count > 0;

    public void Befriend(Account one, Account other) =>
        database.Run("INSERT OR IGNORE INTO friends VALUES (?1, ?2), (?2, ?1)", one.Number, other.Number);
}
