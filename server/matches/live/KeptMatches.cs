using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.storage;
using vantrel.server.wire;

namespace vantrel.server.matches.live;

/// <summary>
/// The matches that are played now, as far as they have come. Whatever becomes of the server, their players find them again. A match is
/// written down piece by piece, each with what was decided since the last one.
/// </summary>
internal sealed class KeptMatches
{
    private readonly Database database;

    public KeptMatches(Database database)
    {
        this.database = database;
        database.Run("""
            CREATE TABLE IF NOT EXISTS matches (
                id TEXT PRIMARY KEY,
                player TEXT NOT NULL,
                opponent TEXT,
                game TEXT NOT NULL) WITHOUT ROWID
            """);
        database.Run("""
            CREATE TABLE IF NOT EXISTS pieces (
                number INTEGER PRIMARY KEY,
                match TEXT NOT NULL REFERENCES matches ON DELETE CASCADE,
                text TEXT NOT NULL)
            """);
        database.Run("CREATE INDEX IF NOT EXISTS piecesOfMatches ON pieces (match)");
    }

    /// <summary>Keeps a match from its beginning, or the next game of one.</summary>
    /// <returns>By which it is known here. Two servers may share the file and go on with the same match, each in its own way.</returns>
    public Guid Begin(Game game, Match match) => database.Together(() =>
    {
        var id = Guid.NewGuid();

        // Whoever repeats the record counts the game that ends with it.
        var atFirst = match.Result is { } ended ? game with { Series = game.Series.Uncount(ended.Winner) } : game;
        Guid[] people = [.. game.Players.Where(static player => player.IsPerson).Select(static player => player.AccountID)];

        foreach (var player in people)
        {
            // Nobody plays two, so another one is over, whatever kept that from being noted.
            database.Run("DELETE FROM matches WHERE player = ?1 OR opponent = ?1", player);
        }

        database.Run("INSERT INTO matches (id, player, opponent, game) VALUES (?, ?, ?, ?)",
            id, people[0], people.Length > 1 ? people[1] : null, JsonSerializer.Serialize(atFirst, Json.Stored));
        add(id, $"{match.Record}");
        return id;
    });

    /// <summary>Adds what was decided in a match after something that it has already.</summary>
    public void Add(Guid id, Match match, History? after) => add(id, string.Join(' ', History.InOrder(match.Latest, after)));

    /// <summary>Whether a match is still the one that is known by this, and not another server's, which has gone on with it in its own way.</summary>
    public bool Has(Guid id) => database.Read("SELECT 1 FROM matches WHERE id = ?", static _ => true, id).Count > 0;

    /// <summary>Whether any server that shares the file plays a match.</summary>
    public bool HasGame(Guid game) => database.Read("SELECT 1 FROM matches WHERE instr(game, ?)", static _ => true, game).Count > 0;

    /// <summary>A match is over. Also where another server that shares the file has gone on with it, or its players would come back into it.</summary>
    /// <param name="game">As its players know it.</param>
    /// <param name="together">Notes what follows from that. Both are stored or neither, so that a match counts once.</param>
    public void Forget(Guid game, Action together) => database.Together(() =>
    {
        // What is written there may be damaged.
        database.Run("DELETE FROM matches WHERE instr(game, ?)", game);
        together();
    });

    /// <summary>Forgets what an account played against the computer.</summary>
    public void ForgetLonely(Account account) => database.Run("DELETE FROM matches WHERE player = ? AND opponent IS NULL", account.ID);

    /// <summary>The match that an account plays, with its record; none if it plays no match.</summary>
    public (Guid ID, Game Game, string Record)? Find(Account account) =>
        database.Read("SELECT id, game FROM matches WHERE player = ?1 OR opponent = ?1", static row => (row.ID(0), row.Thing<Game>(1)), account.ID)
            is [var (id, game), ..]
            ? (id, game, string.Join(' ', database.Read("SELECT text FROM pieces WHERE match = ? ORDER BY number", row => row.Text(0), id)))
            : null;

    /// <summary>Another server that shares the file may have gone on with the match. Then only that one keeps it.</summary>
    private void add(Guid match, string text) => database.Run("INSERT INTO pieces (match, text) SELECT id, ? FROM matches WHERE id = ?", text, match);
}
