using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.leagues;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.points;

/// <summary>The points that players win in tournaments. Whoever has enough of them in a season has qualified.</summary>
internal sealed class Points
{
    /// <summary>There is one kind of them.</summary>
    public const string Category = "cups";

    private const int enough = 20;

    private readonly LocalServer server;

    public Points(Database database, LocalServer server)
    {
        this.server = server;
        database.Run("""
            CREATE TABLE IF NOT EXISTS points (
                account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, amount INTEGER NOT NULL, season INTEGER NOT NULL, time INTEGER NOT NULL, source TEXT NOT NULL)
            """);
        database.Run("CREATE INDEX IF NOT EXISTS pointsOfAccounts ON points (account)");
    }

    /// <summary>Notes what a player has won.</summary>
    /// <param name="source">What has brought it, as the key of a text.</param>
    public void Add(Account account, VantrelQCPReward won, string source)
    {
        var record = new VantrelQCPRecord(
            won.RewardAmount, server.Leagues.SeasonOf(account), Category, server.Time.GetUtcNow().ToUnixTimeMilliseconds(), source);
        account.Database.Run("INSERT INTO points VALUES (?, ?, ?, ?, ?)", account.Number, record.Amount, record.Season, record.Timestamp, source);
        server.Registry.Tell(account, new VantrelQCPRecordsAdded([record]));
    }

    public VantrelQCPManifest Of(Account account) => new(
        new() { [Category] = new VantrelQCPSeasonData(enough, 2 * enough, server.Leagues.SeasonOf(account)) },
        [.. account.Database.Read(
            "SELECT amount, season, time, source FROM points WHERE account = ? ORDER BY time",
            static row => new VantrelQCPRecord((int)row.Number(0), (int)row.Number(1), Category, row.Number(2), row.Text(3)),
            account.Number)]);
}

internal sealed class VantrelGetQCPManifest : Request
{
    protected override void Answer(Session session, Account account) => session.Send(session.Server.Points.Of(account));
}

[KeysAsWritten]
internal sealed record VantrelQCPManifest(Dictionary<string, VantrelQCPSeasonData> SeasonData, VantrelQCPRecord[] Records);

[KeysAsWritten]
internal sealed record VantrelQCPRecordsAdded(VantrelQCPRecord[] Records);

[KeysAsWritten]
internal sealed record VantrelQCPSeasonData(int PointsToQualify, int PointsForBye, int CurrentSeason);

[KeysAsWritten]
internal sealed record VantrelQCPRecord(int Amount, int Season, string Category, long Timestamp, LocalizableText Source);
