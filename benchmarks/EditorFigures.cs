/*
 * Compares adding a card to a deck and searching the collection with 30,000 extra cards and with
 * 300. Each instance writes generated card sets into its own copy of the content folder and starts
 * a signed-in game on it. The small game is measured and disposed before the large one starts, so
 * the two never run together. The large one then also serves for the idle figure.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text;
using vantrel.collection;
using vantrel.deckEditor;
using vantrel.decks.edit.filters;
using vantrel.decks.edit.lists;
using vantrel.navigation;
using vantrel.testing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What players wait for who build a deck of many cards, all of which they own.</summary>
internal sealed class EditorFigures : IDisposable
{
    private const int rounds = 41;
    private const int setSize = 9000;

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly SignedInGame game;

    private EditorFigures(int cards)
    {
        FolderCopy.Make(Repository.Content, folder, "*.txt");

        // Cards are split into files of at most 9,000: 30,000 make three full sets and one of
        // 3,000, while 300 make a single set.
        for (var set = 0; set * setSize < cards; set++)
        {
            File.WriteAllText(Path.Combine(folder, $"cards/sets/many-{set}.txt"), setOf(set, Math.Min(setSize, cards - (set * setSize))));
        }

        game = new SignedInGame("full-collection", nameof(VtrScenes.DeckBuilder), server: new() { ContentFolder = folder });
        // Measuring has to wait until the card index is ready, or its preparation would count as
        // part of a search.
        game.WaitForThreads(static () => Finder.FindOrThrow<CardIndex>().IsReady);
        game.Settle();
    }

    public static void Measure(Figures figures)
    {
        var (add, search) = measureFew();
        using var many = new EditorFigures(30_000);
        var (addToMany, searchInMany) = many.measure();
        figures.Add("add", addToMany / add, "ratio", atMost: 3);
        figures.Add("search", searchInMany / search, "ratio", atMost: 10);
        Rest.Measure(figures, "editor-idle", many.game);
    }

    public void Dispose()
    {
        // The game goes first, because it uses the folder that is deleted next.
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private static (double Add, double Search) measureFew()
    {
        using var few = new EditorFigures(300);
        return few.measure();
    }

    private static string setOf(int set, int cards)
    {
        var text = new StringBuilder($"Set {set + 10}: Many {nameOf(set)}\n");

        for (var i = 1; i <= cards; i++)
        {
            // Numbers continue across sets, so that no two cards share a name. The first card of
            // the second set is number 9001, which nameOf turns into "iooa"; it costs 1 with the
            // letter T and is a 2/2 unit.
            text.Append(
                CultureInfo.InvariantCulture,
                $"\n{i} Beast {nameOf((set * setSize) + i)} ({i % 7} {"FTJPS"[i % 5]})\ncommon unit {1 + (i % 5)}/{1 + (i % 4)}, Beast\n\"One of many.\"\n");
        }

        return text.ToString();
    }

    /// <summary>Names have no digits.</summary>
    private static string nameOf(int number) =>
        string.Concat(number.ToString(CultureInfo.InvariantCulture).Select(static digit => "oabcdefghi"[digit - '0']));

    /// <returns>How long it takes until a card is seen in the deck, and until what a letter finds is seen.</returns>
    private (double Add, double Search) measure()
    {
        var model = Finder.FindOrThrow<DeckEditScene>().Model;
        var pool = model.Composition.GetOne<CollectionCards>();
        var search = model.Composition.GetOne<TextSearchFilterData>();
        // An empty deck gives both sizes the same beginning.
        model.SetDeckCounts(new Dictionary<vrk.core.archetypes.ArchetypeID, int>());
        game.RunFrames(30);
        var card = pool.Items[^1].ActiveArchetypeID;
        var letters = 0;
        // Each added card is taken out again, so that every round adds to an empty deck. Searches
        // go through o, a, b and so on up to i, so each round's query differs from the one before.
        return (median(
            () => model.MoveToDeck(card), () => model.MoveFromDeck(card)), median(() => search.SearchQuery = nameOf(letters++ % 10), static () => { }));

        double median(Action work, Action after)
        {
            var times = new List<double>(rounds);

            for (var round = 0; round < rounds; round++)
            {
                // The time covers the work and the one frame that shows it. Undoing it and two
                // more frames come after the clock is read, so that they don't burden this round
                // or the next.
                var start = Stopwatch.GetTimestamp();
                work();
                game.RunFrame();
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                after();
                game.RunFrames(2);
            }

            // With 41 rounds, index 20 is the exact middle.
            return times.Order().ElementAt(rounds / 2);
        }
    }
}
