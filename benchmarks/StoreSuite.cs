using vantrel.decks.select;
using vantrel.navigation;
using vantrel.store.stall;
using vantrel.testing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>How soon the stall stands before the player, and what it costs while they only look.</summary>
public sealed class StoreSuite : ISuite
{
    private const int rounds = 5;

    private readonly PaintedScreen painted = new();

    public void Measure(Figures figures)
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.Landing));
        game.Host.Screen.Size = new Vector2(1280, 720);
        var (decks, store) = (new List<double>(), new List<double>());

        for (var round = 0; round < rounds; round++)
        {
            decks.Add(open<DeckSelectItem>(game, VtrScenes.DeckBuilderDeckSelect));
            store.Add(open<StallItem>(game, VtrScenes.Store));
        }

        // Whatever else the machine does only makes frames longer.
        figures.Add("open", store.Min() / decks.Min(), "ratio", atMost: 1.5);
        Rest.Measure(figures, "idle", game);
        painted.Dispose();
    }

    /// <summary>The longest frame from the home screen until things stand there, in milliseconds.</summary>
    private double open<TItem>(SignedInGame game, VtrScenes screen)
        where TItem : Component
    {
        game.Open(nameof(VtrScenes.Landing));
        game.Engine.Scenes.Load($"{screen}");
        var longest = 0d;
        Waiting.Until(() => game.All<TItem>().Count > 0, () => longest = Math.Max(longest, painted.RunFrame(game)));
        return Math.Max(longest, painted.RunFrame(game));
    }
}
