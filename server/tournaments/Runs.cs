using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.tournaments;

/// <summary>All runs of all players, the oldest first.</summary>
internal sealed class Runs
{
    private readonly Database database;

    public Runs(Database database)
    {
        this.database = database;
        database.Run("""
            CREATE TABLE IF NOT EXISTS runs (
                number INTEGER PRIMARY KEY AUTOINCREMENT,
                id TEXT NOT NULL UNIQUE,
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
                tournament TEXT NOT NULL,
                settled INTEGER NOT NULL,
                run TEXT NOT NULL)
            """);
        database.Run("CREATE INDEX IF NOT EXISTS runsOfTournaments ON runs (tournament)");
    }

    /// <summary>Those of which something may still follow.</summary>
    public static List<Run> Of(Account account) =>
        account.Database.Read("SELECT run FROM runs WHERE account = ? AND settled = 0 ORDER BY number", read, account.Number);

    /// <summary>Null if it isn't the account's.</summary>
    public static Run? Find(Account account, Guid id) =>
        account.Database.Read("SELECT run FROM runs WHERE account = ? AND id = ?", read, account.Number, id) is [var run] ? run : null;

    public static void Keep(Account account, Run run) => account.Database.Run(
        """
        INSERT INTO runs (id, account, tournament, settled, run) VALUES (?, ?, ?, ?, ?)
        ON CONFLICT (id) DO UPDATE SET settled = excluded.settled, run = excluded.run
        """,
        run.ID,
        account.Number,
        run.Tournament,
        run.IsSettled ? 1 : 0,
        JsonSerializer.Serialize(run, Json.Options));

    /// <summary>Changes a run as it is now. A match of it may have ended since it was looked up, and that counts.</summary>
    public static Run Change(Account account, Run known, Func<Run, Run> change) => account.Database.Together(() =>
    {
        var run = change(Find(account, known.ID)!);
        Keep(account, run);
        return run;
    });

    /// <summary>With the numbers of their accounts. One that can't be read has no place among the others.</summary>
    public IEnumerable<(long Account, Run Run)> In(Guid tournament)
    {
        foreach (var (account, text) in database.Read("SELECT account, run FROM runs WHERE tournament = ? ORDER BY number", static row => (row.Number(0), row.Text(1)), tournament))
        {
            Run run;

            try
            {
                run = read(text);
            }
            catch (JsonException)
            {
                continue;
            }

            yield return (account, run);
        }
    }

    /// <summary>Those of which something may still follow, with the numbers of their accounts.</summary>
    public List<(long Account, Guid ID)> Unsettled() =>
        database.Read("SELECT account, id FROM runs WHERE settled = 0 ORDER BY number", static row => (row.Number(0), row.ID(1)));

    private static Run read(Row row) => read(row.Text(0));

    private static Run read(string text) => JsonSerializer.Deserialize<Run>(text, Json.Options)!;
}
