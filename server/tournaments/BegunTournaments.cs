using System.Text.Json;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.tournaments;

/// <summary>
/// Tournaments in which somebody plays, as they were when the first of them entered. Whatever becomes of one in the content counts from the next
/// time on that it is held: nobody's run ends sooner, or brings less, than they have read.
/// </summary>
internal sealed class BegunTournaments
{
    private readonly Database database;

    public BegunTournaments(Database database)
    {
        this.database = database;
        database.Run("CREATE TABLE IF NOT EXISTS begunTournaments (id TEXT PRIMARY KEY, held TEXT NOT NULL) WITHOUT ROWID");
    }

    /// <summary>Null if nobody has entered it, or if it can't be read: then players go by what the content says now.</summary>
    public HeldTournament? Find(Guid id) =>
        database.Read("SELECT held FROM begunTournaments WHERE id = ?", static row => row.Thing<HeldTournament>(0), id).FirstOrDefault();

    /// <summary>Somebody enters. Only the first time counts.</summary>
    public void Keep(HeldTournament held) => database.Run(
        "INSERT INTO begunTournaments (id, held) VALUES (?, ?) ON CONFLICT DO NOTHING", held.ID, JsonSerializer.Serialize(held, Json.Stored));

    /// <summary>Forgets those of which nothing can follow for anybody any more.</summary>
    public void Forget() => database.Run(
        "DELETE FROM begunTournaments WHERE NOT EXISTS (SELECT 1 FROM runs WHERE runs.tournament = begunTournaments.id AND settled = 0)");
}
