using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.conversations.tournaments;
using vantrel.server.leagues;
using vantrel.server.matches.messages;
using vantrel.server.rewards;
using vantrel.server.sessions;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.points;

/// <summary>
/// The points that players win in tournaments. Whoever has enough of them in a season has qualified: they are in every live round of the best that they
/// enter.
/// </summary>
internal sealed class Points
{
    /// <summary>There is one kind of them.</summary>
    public const string Category = "cups";

    /// <summary>With so many in a season players have qualified.</summary>
    public const int Enough = 20;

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

    /// <summary>Whether a player has enough of them in the season of a moment.</summary>
    public bool AreEnough(Account account, DateTimeOffset moment) =>
        sumOf(account, Season.Of(server.Calendar.NowFor(account) + (moment - server.Time.GetUtcNow())).Number) >= Enough;

    /// <summary>Notes what a player has won, and tells them once it is enough.</summary>
    /// <param name="source">What has brought it, as the key of a text.</param>
    public void Add(Account account, VantrelQCPReward won, string source)
    {
        var record = new VantrelQCPRecord(
            won.RewardAmount, server.Leagues.SeasonOf(account), Category, server.Time.GetUtcNow().ToUnixTimeMilliseconds(), source);
        account.Database.Run("INSERT INTO points VALUES (?, ?, ?, ?, ?)", account.Number, record.Amount, record.Season, record.Timestamp, source);
        server.Registry.Tell(account, new VantrelQCPRecordsAdded([record]));

        if (sumOf(account, record.Season) is var sum && sum >= Enough && sum - record.Amount < Enough)
        {
            server.Notices.Send(account, new NonPlaymatSystemMessage("qcp.enough"));

            // The rules of the tournaments say it as well.
            server.Registry.Tell(account, new InvalidateTournamentV2Status([]));
        }
    }

    public VantrelQCPManifest Of(Account account) => new(
        new() { [Category] = new VantrelQCPSeasonData(Enough, 2 * Enough, server.Leagues.SeasonOf(account)) },
        [.. account.Database.Read(
            "SELECT amount, season, time, source FROM points WHERE account = ? ORDER BY time",
            static row => new VantrelQCPRecord((int)row.Number(0), (int)row.Number(1), Category, row.Number(2), row.Text(3)),
            account.Number)]);

    private static long sumOf(Account account, int season) => account.Database.Read(
        "SELECT coalesce(sum(amount), 0) FROM points WHERE account = ? AND season = ?", static row => row.Number(0), account.Number, season)[0];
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
