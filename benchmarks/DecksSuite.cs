/*
 * Compares the longest frame while the deck selection opens with 120 decks and with 12, then
 * measures the deck editor. Both runs draw with the same painted screen, which is disposed only
 * after the second.
 */
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.testing;
using vrk.core.decks;
using vrk.core.decks.messages;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What a player with many decks waits for.</summary>
public sealed class DecksSuite : ISuite
{
    private const int rounds = 5;

    private readonly PaintedScreen painted = new();

    public void Measure(Figures figures)
    {
        // Without figures, this run skips the idle measurement, which is taken with 120 decks
        // only.
        var few = open(12, figures: null);
        figures.Add("open", open(120, figures) / few, "ratio", atMost: 3);
        painted.Dispose();
        EditorFigures.Measure(figures);
    }

    /// <summary>The longest frame in which the decks come, in milliseconds.</summary>
    private double open(int decks, Figures? figures)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        game.Host.Screen.Size = new Vector2(1280, 720);
        var first = Decks.Find().All.Values.First().ToSerializableDeck();
        var session = Finder.FindOrThrow<SessionProvider>();

        // Counting begins with the decks the player already has, so the total becomes the number
        // asked for. The same deck object is sent each time, under a new ID.
        for (var i = Decks.Find().All.Count; i < decks; i++)
        {
            first.DeckID = new DeckID(Guid.NewGuid());
            session.DispatchOfflineMessage(new DeckSaved { DeckID = first.DeckID, Deck = first });
        }

        var times = new List<double>();

        for (var round = 0; round < rounds; round++)
        {
            // Going back to the landing scene first makes each round load the selection anew.
            game.Open(nameof(VtrScenes.Landing));
            game.Engine.Scenes.Load(nameof(VtrScenes.DeckBuilderDeckSelect));
            var longest = 0d;
            // Frames run until the first deck item exists, and the slowest of them counts for the
            // round.
            Waiting.Until(() => game.All<DeckSelectItem>().Count > 0, () => longest = Math.Max(longest, painted.RunFrame(game)));
            times.Add(longest);
        }

        if (figures is not null)
        {
            Rest.Measure(figures, "idle", game);
        }

        // Of five sorted rounds this takes the third, so that a single slow one doesn't decide.
        return times.Order().ElementAt(rounds / 2);
    }
}
