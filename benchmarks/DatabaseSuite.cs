/*
 * Measures writing 30,000 made-up cards to an SQLite file, opening that file and reading them, and
 * how much reading costs beyond fetching the bare texts. The write comes first, because the later
 * steps read what it left in the file. One database stays open throughout, while each measured
 * start opens and disposes another on the same file.
 */
using System.Text;
using vantrel.benchmarks.database;
using vrk.core.sqlite;
using vrk.core.sqlite.archetypes;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What the player waits for at every start but the first: the definitions of 30,000 cards.</summary>
public sealed class DatabaseSuite : ISuite
{
    private const int cards = 30_000;
    private const int rounds = 15;

    public void Measure(Figures figures)
    {
        using var game = new HeadlessGame();
        var config = new DatabaseConfig(Path.Combine(game.Host.DataFolder, "archetypes.db"));
        using var db = open(config);
        var archetypes = Enumerable.Range(0, cards).Select(CardTable.MakeCard).ToList();
        // Without an upper limit, this figure is only reported and can't be too high.
        figures.Add("archetypes-write", median(() => db.SetArchetypeData(archetypes)), "ms", double.PositiveInfinity);
        // The list lets go of its cards here, so that it doesn't keep them in memory while reading
        // is measured.
        archetypes.Clear();

        figures.Add("archetypes-start", median(() => start(config)), "ms", atMost: 500);

        using var connection = new SQLiteConnection(config.DbPath, readOnly: false);
        // Each round divides one full read by one bare read of the same rows: 30 ms against 20 ms
        // would give 1.5, which is still within the limit.
        figures.Add(
            "archetypes-read",
            Timing.Median(rounds, () => Timing.Of(() => db.GetAllArchetypes(0)) / Timing.Of(() => readTexts(connection))),
            "ratio",
            atMost: 1.5);
    }

    private static ArchetypeDB open(IDatabaseConfig config)
    {
        var table = new CardTable();
        var db = new ArchetypeDB(table, table);
        db.InitWithIntegrityCheck(config, useExclusiveMode: false, readOnly: false);
        return db;
    }

    private static void start(IDatabaseConfig config)
    {
        using var db = open(config);
        db.GetAllArchetypes(0);
    }

    /// <summary>The least that reading the same rows takes: every text that is there, and nothing made of it.</summary>
    internal static unsafe int readTexts(SQLiteConnection connection)
    {
        var select = connection.Prepare("SELECT * FROM Archetypes");
        var length = 0;

        while (SQLite3.Step(select) == SQLite3.Result.Row)
        {
            // The upper bound is included, so this reads one column more than CardTable.Columns
            // says.
            for (var i = 0; i <= CardTable.Columns; i++)
            {
                var text = SQLite3.ColumnText(select, i);

                if (text is not null)
                {
                    // The text is asked for before its byte count, the order SQLite advises, and
                    // is copied into a string before the next step makes the pointer invalid.
                    length += Encoding.UTF8.GetString(text, SQLite3.ColumnBytes(select, i)).Length;
                }
            }
        }

        // A statement that isn't finalized would keep SQLite from closing the connection properly.
        SQLite3.Finalize(select);
        return length;
    }

    private static double median(Action work) => Timing.Median(rounds, () => Timing.Of(work));
}
