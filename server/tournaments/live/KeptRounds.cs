using System.Text.Json;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.tournaments.live;

/// <summary>The live rounds as they stand: those that are played, and those from which something still follows for somebody.</summary>
internal sealed class KeptRounds
{
    private readonly Database database;

    public KeptRounds(Database database)
    {
        this.database = database;
        database.Run(
            "CREATE TABLE IF NOT EXISTS shards (id TEXT PRIMARY KEY, tournament TEXT NOT NULL, isOver INTEGER NOT NULL, shard TEXT NOT NULL) WITHOUT ROWID");
        database.Run("CREATE INDEX IF NOT EXISTS shardsOfTournaments ON shards (tournament)");
    }

    /// <summary>Those that aren't over.</summary>
    public IEnumerable<Shard> Open => database.Read("SELECT shard FROM shards WHERE isOver = 0", read);

    public Shard? Find(Guid id) => database.Read("SELECT shard FROM shards WHERE id = ?", read, id).FirstOrDefault();

    /// <summary>One of a tournament, the only one where players had to qualify for it.</summary>
    public Shard? AnyOf(Guid tournament) => database.Read("SELECT shard FROM shards WHERE tournament = ? LIMIT 1", read, tournament).FirstOrDefault();

    public bool HasBegun(Guid tournament) =>
        database.Read("SELECT 1 FROM shards WHERE tournament = ? LIMIT 1", static _ => true, tournament).Count > 0;

    /// <summary>Whether a tournament has had its live round, and all in it have played to the end.</summary>
    public bool AreOver(Guid tournament) =>
        database.Read("SELECT isOver FROM shards WHERE tournament = ?", static row => row.Number(0) == 1, tournament) is { Count: > 0 } rounds
            && rounds.TrueForAll(static isOver => isOver);

    /// <summary>The players of the live round, the best first; nobody before it.</summary>
    public IReadOnlyList<TournamentStanding> StandingsOf(Guid tournament) =>
    [
        .. database.Read("SELECT shard FROM shards WHERE tournament = ?", read, tournament)
            .SelectMany(static shard => shard.Ranking().Select((player, place) => (Place: place, Wins: shard.WinsOf(player), Losses: shard.Matches.Count(
                match => match.Has(player) && match.Winner is not null && match.Winner != player), Player: shard.Players[player])))
            .OrderByDescending(static one => one.Wins).ThenBy(static one => one.Losses).ThenBy(static one => one.Place)
            .Select(static one => new TournamentStanding(one.Player.AccountID, one.Player.Name, one.Player.Picture, one.Wins, one.Losses)),
    ];

    public void Keep(Shard shard) => database.Run(
        "INSERT INTO shards (id, tournament, isOver, shard) VALUES (?, ?, ?, ?) ON CONFLICT (id) DO UPDATE SET isOver = excluded.isOver, shard = excluded.shard",
        shard.ID,
        shard.Tournament,
        shard.IsOver ? 1 : 0,
        JsonSerializer.Serialize(shard, Json.Stored));

    /// <summary>Changes a round as it stands now.</summary>
    public Shard Change(Guid id, Func<Shard, Shard> change) => database.Together(() =>
    {
        var shard = change(Find(id)!);
        Keep(shard);
        return shard;
    });

    /// <summary>Forgets those from which nothing can follow for anybody any more.</summary>
    public void Forget() => database.Run(
        "DELETE FROM shards WHERE isOver = 1 AND NOT EXISTS (SELECT 1 FROM runs WHERE runs.tournament = shards.tournament AND settled = 0)");

    private static Shard read(Row row) => row.Thing<Shard>(0);
}
