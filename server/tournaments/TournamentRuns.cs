using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.tournaments;

/// <summary>All runs of all players, the oldest first.</summary>
internal sealed class TournamentRuns
{
    private readonly Database database;

    public TournamentRuns(Database database)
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

        // After a year nearly all of them are settled, and nobody has to look through those.
        database.Run("CREATE INDEX IF NOT EXISTS runsOfAccounts ON runs (account, settled)");
        database.Run("CREATE INDEX IF NOT EXISTS openRuns ON runs (settled) WHERE settled = 0");

        // Whoever looks at standings needs nothing else of a run, and can do without reading it.
        database.Run(
            "CREATE INDEX IF NOT EXISTS scores ON runs (tournament, run ->> 'wins' DESC, run ->> 'losses', run ->> 'tiebreakers' DESC, number, account, run ->> 'way')");
    }

    /// <summary>Those of which something may still follow.</summary>
    public static List<TournamentRun> Of(Account account) =>
        account.Database.Read("SELECT run FROM runs WHERE account = ? AND settled = 0 ORDER BY number", read, account.Number);

    /// <summary>Null if it isn't the account's.</summary>
    public static TournamentRun? Find(Account account, Guid id) =>
        account.Database.Read("SELECT run FROM runs WHERE account = ? AND id = ?", read, account.Number, id) is [var run] ? run : null;

    public static void Keep(Account account, TournamentRun run) => account.Database.Run(
        """
        INSERT INTO runs (id, account, tournament, settled, run) VALUES (?, ?, ?, ?, ?)
        ON CONFLICT (id) DO UPDATE SET settled = excluded.settled, run = excluded.run
        """,
        run.ID,
        account.Number,
        run.Tournament,
        run.IsSettled ? 1 : 0,
        JsonSerializer.Serialize(run, Json.Stored));

    /// <summary>Changes a run as it is now. A match of it may have ended since it was looked up, and that counts.</summary>
    public static TournamentRun Change(Account account, TournamentRun known, Func<TournamentRun, TournamentRun> change) => account.Database.Together(() =>
    {
        var run = change(Find(account, known.ID)!);
        Keep(account, run);
        return run;
    });

    /// <summary>As if the player had never entered.</summary>
    public static void Forget(Account account, Guid id) => account.Database.Run("DELETE FROM runs WHERE account = ? AND id = ?", account.Number, id);

    /// <summary>The player's best one in a tournament; null if they weren't in it.</summary>
    public static TournamentRun? BestOf(Account account, Guid tournament) => account.Database.Read(
        "SELECT run FROM runs WHERE tournament = ? AND account = ? ORDER BY run ->> 'wins' DESC, run ->> 'losses', run ->> 'tiebreakers' DESC, number LIMIT 1",
        read, tournament, account.Number) is [var run] ? run : null;

    /// <summary>Everybody's best one in a tournament, the best first. Nobody has a name yet, and one that can't be read has no place.</summary>
    public List<TournamentStanding> BestIn(Guid tournament) => database.Read(
        """
        SELECT id, wins, losses, way, tiebreakers FROM (
            SELECT account, number, run ->> 'wins' AS wins, run ->> 'losses' AS losses, run ->> 'way' AS way, coalesce(run ->> 'tiebreakers', 0) AS tiebreakers,
                ROW_NUMBER() OVER (PARTITION BY account ORDER BY run ->> 'wins' DESC, run ->> 'losses', run ->> 'tiebreakers' DESC, number) AS place
            FROM runs WHERE tournament = ? AND run ->> 'wins' IS NOT NULL) AS best JOIN accounts ON accounts.number = account
        WHERE place = 1 ORDER BY wins DESC, losses, tiebreakers DESC, best.number
        """,
        static row => new TournamentStanding(row.ID(0), "", "", (int)row.Number(1), (int)row.Number(2)) { Way = row.Text(3), Tiebreakers = (int)row.Number(4) },
        tournament);

    /// <summary>All of a tournament, with the numbers of their accounts. One that can't be read has no place among the others.</summary>
    public IEnumerable<(long Account, TournamentRun Run)> In(Guid tournament) => findAll("tournament = ? ORDER BY number", tournament);

    /// <summary>Any run of a tournament: all of them tell which one that is.</summary>
    public TournamentRun? AnyIn(Guid tournament) => findAll("tournament = ? LIMIT 1", tournament).FirstOrDefault().Run;

    /// <summary>With the number of its account.</summary>
    public IEnumerable<(long Account, TournamentRun Run)> Find(Guid id) => findAll("id = ?", id);

    /// <summary>How many people have a better run in a tournament than this one.</summary>
    public int CountBetter(TournamentRun than) => (int)database.Read(
        """
        SELECT COUNT(DISTINCT account) FROM runs WHERE tournament = ?1 AND run ->> 'wins' >= ?2
            AND (run ->> 'wins', -(run ->> 'losses'), coalesce(run ->> 'tiebreakers', 0), -number) > (?2, -?3, ?4, -(SELECT number FROM runs WHERE id = ?5))
        """,
        static row => row.Number(0),
        than.Tournament,
        than.Wins,
        than.Losses,
        than.Tiebreakers,
        than.ID)[0];

    /// <summary>Those of which something may still follow, with the numbers of their accounts.</summary>
    public List<(long Account, Guid ID, Guid Tournament)> Unsettled() =>
        database.Read("SELECT account, id, tournament FROM runs WHERE settled = 0 ORDER BY number", static row => (row.Number(0), row.ID(1), row.ID(2)));

    private static TournamentRun read(Row row) => row.Thing<TournamentRun>(0);

    private List<(long Account, TournamentRun Run)> findAll(string which, Guid id) =>
        database.Read($"SELECT run, account FROM runs WHERE {which}", static row => (row.Number(1), read(row)), id);
}
