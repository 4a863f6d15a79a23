/*
 * Measures the database of texts and the parser of card texts. Measure first writes 100,000 texts
 * to a file, then times how long it takes to open that file and read them all, and at last looks
 * at single texts through L, which gets an open database as its localizer. Each database is opened
 * in exclusive mode, so the one before it is closed first.
 */
using vantrel.benchmarks.database;
using vrk.core.sqlite.localization;
using vrk.core.ui.text;
using vrk.core.ui.text.nodes;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What the player waits for before the first words show, and what words cost in every frame after that.</summary>
public sealed class TextsSuite : ISuite
{
    private const int texts = 100_000;
    private const int rounds = 15;
    /// <summary>
    /// evaluate gives 3 for "three", so both halves of the condition hold: 3 is above 2 and below
    /// 9.
    /// </summary>
    private const string cardText =
        "Deal [var: three, 2] damage. [if: three > 2 && three < 9, Draw [var,NoFmt: three, 1] cards., Draw a card.]";

    public void Measure(Figures figures)
    {
        using var game = new HeadlessGame();
        var config = new DatabaseConfig(Path.Combine(game.Host.DataFolder, "texts.db"));

        using (var written = open(config))
        {
            // One transaction for all pairs spares the database a commit for each.
            written.BeginTransaction();
            written.SetPairs(Enumerable.Range(0, texts).Select(static i => KeyValuePair.Create(
                $"card.number{i}.text", $"When this unit hits the enemy player, draw a card and deal {i} damage to each other unit.")));
            written.EndTransaction();
        }

        figures.Add("texts-ready", median(() => readAll(config)), "ms", atMost: 300);

        using var db = open(config);
        L.Localizer = db;
        var label = new LocalizedString("card.number7.text");
        // Not a byte may be allocated by lookups like these, which can recur in every frame. The
        // first asks in other capitals than the key was written with.
        figures.Allocation("text-again-allocation", 0, () =>
        {
            _ = L.LT("Card.Number5.Text");
            _ = L.Has("card.number6.text");
            _ = L.LocalizeIfNeeded("no key");
            _ = label.DisplayText;
        });

        // The median is in milliseconds, and 1000 times that is microseconds: 0.15 ms are 150 us.
        figures.Add("card-text", 1000 * median(static () => DynamicTextParser.ParseText(cardText, evaluate)), "us", atMost: 200);
    }

    private static LocalizationDB open(DatabaseConfig config)
    {
        var db = new LocalizationDB();
        db.InitWithIntegrityCheck(config, useExclusiveMode: true, readOnly: false);
        return db;
    }

    private static IValueNode evaluate(string token) => new LiteralValue(token == "three" ? 3 : token);

    private static void readAll(DatabaseConfig config)
    {
        // Opened anew in every round, so the figure includes the opening with its integrity check,
        // and no round profits from what an earlier object had read.
        using var db = open(config);

        for (var i = 0; i < texts; i++)
        {
            db.Localize($"card.number{i}.text");
        }
    }

    private static double median(Action work) => Timing.Median(rounds, () => Timing.Of(work));
}
