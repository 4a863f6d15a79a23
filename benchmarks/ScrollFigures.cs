/*
 * Measures the list of all cards from the first reading of the cards to a thousand pages of
 * scrolling. Measure builds three games one after the other: one reads cards ahead on the home
 * screen, one opens and searches a large collection, one scrolls through a smaller one. The
 * constructor sets up services and the landing scene. After that open has to come before search,
 * scrollSteadily and scroll, because it loads the scene whose view they look up. Every frame goes
 * through runFrame, which paints it and returns its time.
 */
using System.Diagnostics;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.content;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vantrel.scenes;
using vantrel.store.singles;
using vantrel.store.wallet;
using vrk.core.account;
using vrk.core.collection;
using vrk.core.loader;
using vrk.core.switchboard;
using vrk.engine.ui;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>
/// What the player feels who opens the list of all cards and leafs through them, page by page, on a machine that draws without a
/// graphics card. All faces are drawn for the first time.
/// </summary>
internal sealed class ScrollFigures : IDisposable
{
    /// <summary>
    /// With six frames to a page, scroll runs 6000 frames.
    /// </summary>
    private const int pages = 1000;
    private const int framesPerPage = 6;

    /// <summary>What the home screen gives to the reading of cards in each frame, in seconds.</summary>
    private const double timeAtHome = 0.004;

    /// <summary>Of a screen that shows 60 pictures per second.</summary>
    private const double shortestFrame = 1000 / 60d;

    private readonly HeadlessGame game = new(Repository.Content);
    private readonly PaintedScreen painted = new();

    /// <summary>Begins on another screen, as every player does, with all that the game has on every screen.</summary>
    private ScrollFigures(int cards)
    {
        game.Host.Screen.Size = new Vector2(1280, 720);
        var start = Stopwatch.GetTimestamp();
        // The host's clock shows real seconds and begins at zero for each game.
        game.Host.Ticking = () => Stopwatch.GetElapsedTime(start).TotalSeconds;
        var services = new SceneObject("Services") { Tag = Finder.TAG };
        // The object stays inactive until all components are on it and TestCards has its count.
        // Only then is it activated, and the collection requested.
        services.SetActive(false);
        services.AddComponent<CommandExecutor>();
        services.AddComponent<TestSession>();
        services.AddComponent<FeatureSwitchboard>();
        services.AddComponent<AccountProvider>();
        services.AddComponent<WalletFactory>();
        services.AddComponent<WalletProvider>();
        services.AddComponent<VantrelGameTermsProvider>();
        services.AddComponent<KnownCards>();
        services.AddComponent<CardIndex>();
        services.AddComponent<Collection>().SetSource(new ZarnCollectionSource(services.GetComponent<SessionProvider>()!));
        services.AddComponent<ArchetypeFamilyUtil>();
        services.AddComponent<SetFiltersProvider>();
        services.AddComponent<ServerDataVersionProvider>();
        services.AddComponent<DeckValidationProvider>();
        services.AddComponent<LocalCollectionViewProvider>();
        services.AddComponent<SinglesPricingProvider>();
        services.AddComponent<SellAllDataProvider>();
        services.AddComponent<TestCards>().Count = cards;
        services.SetActive(true);
        services.GetComponent<Collection>()!.Request();
        services.GetComponent<SessionProvider>()!.DispatchOfflineMessage(new CollectionCountFound());
        // The services have to outlive each change of scene, this one and the one in open, so they
        // are kept before anything is loaded.
        game.Engine.Scenes.Keep(services);
        game.Engine.Scenes.Load("test/Landing");
        runFrames();

        // The bar's keys need the scene's event system.
        Loader.LoadAndInstantiate<SceneObject>("navigation/Places");
        Loader.LoadAndInstantiate<SceneObject>("navigation/GlobalNav");
        runFrames();
        // Clears away what the setup left behind, so that the first figures don't pay for it.
        GC.Collect();

        void runFrames()
        {
            for (var frame = 0; frame < 30; frame++)
            {
                runFrame();
            }
        }
    }

    public static void Measure(Figures figures)
    {
        using (var home = new ScrollFigures(cards: 30_000))
        {
            home.readAhead(figures);
        }

        using (var many = new ScrollFigures(cards: 30_000))
        {
            many.open(figures);
            many.search(figures);
        }

        using var some = new ScrollFigures(cards: 10_000);
        // Without figures this only brings the list onto the screen. The limits for opening are
        // checked with the 30,000 cards above.
        some.open(figures: null);
        some.scrollSteadily(figures);
        some.scroll(figures);
    }

    public void Dispose()
    {
        painted.Dispose();
        game.Dispose();
    }

    /// <summary>Of the whole process, pictures included, in megabytes.</summary>
    private static double memory()
    {
        // The first collection finds objects that have finalizers, the wait lets these run, and
        // the second collection frees what they held on to.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 / 1e6;
    }

    /// <summary>Reads all cards as the home screen does, which has little time for that in each frame.</summary>
    private void readAhead(Figures figures)
    {
        var index = Finder.FindOrThrow<CardIndex>();
        var (start, worst) = (Stopwatch.GetTimestamp(), 0d);

        // Each pass reads for a while, runs one frame and then waits for the rest of 16.7 ms, so
        // the total time is what a player at 60 frames per second would see.
        Waiting.Until(() => index.IsReady, read);
        figures.Add("cards-ahead", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", atMost: 10);
        figures.Add("cards-ahead-worst-frame", worst, "ms", atMost: 16);

        void read()
        {
            var frame = Stopwatch.GetTimestamp();
            index.Read(timeAtHome, isAside: true);
            // Taken before the frame is run: the figure holds the reading alone, which may overrun
            // the time it was given.
            worst = Math.Max(worst, Stopwatch.GetElapsedTime(frame).TotalMilliseconds);
            runFrame();
            SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(frame).TotalMilliseconds >= shortestFrame);
        }
    }

    private void open(Figures? figures)
    {
        var start = Stopwatch.GetTimestamp();
        game.Engine.Scenes.Load("Collection");
        game.RunFrame();
        var view = game.Find<CollectionViewProvider>();
        var ownership = view.GetComponent<SubscriptionProvider>()!.Data!.GetOne<OwnershipData>();
        ownership.DoShowOwned = ownership.DoShowUnownedNonPremiums = true;
        // The load of the scene and its first frame count as one long frame, with which the search
        // for the worst one begins.
        var worst = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Waiting.Until(() => view.Shown.Count > 0, watch);
        figures?.Add("cards-open", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", atMost: 0.3);
        // The clock is not started anew, so the time until the list is searchable includes the
        // time until it shows cards. The worst frame also spans both waits.
        Waiting.Until(() => view.IsReady, watch);
        figures?.Add("cards-searchable", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", atMost: 3);
        figures?.Add("cards-open-worst-frame", worst, "ms", atMost: 60);

        void watch()
        {
            var frame = Stopwatch.GetTimestamp();
            // Only the time that runFrame returns is compared. The wait after it fills the frame
            // up and does not count.
            worst = Math.Max(worst, runFrame());
            SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(frame).TotalMilliseconds >= shortestFrame);
        }
    }

    private void scroll(Figures figures)
    {
        // Room for all 6000 times is made beforehand, so that the list doesn't grow in the middle
        // of the scrolling.
        var times = new List<double>(pages * framesPerPage);
        var early = 0d;

        for (var page = 0; page < pages; page++)
        {
            // The key is down for one frame and up for the other five, so each page is a press of
            // its own.
            game.Host.Devices.Press(Key.PageDown);
            times.Add(runFrame());
            game.Host.Devices.Release(Key.PageDown);

            for (var frame = 1; frame < framesPerPage; frame++)
            {
                times.Add(runFrame());
            }

            // Taken once, after page 500 of 1000. What fills up during the first half is then
            // already in the number, and only what still grows in the second half shows as growth.
            // The collections it forces fall between frames and are in none of the times.
            early = page == pages / 2 ? memory() : early;
        }

        // Once sorted, the element at 3000 is the middle one and the last is the longest.
        times.Sort();
        figures.Add("scroll-frame", times[times.Count / 2], "ms", atMost: 16);
        figures.Add("scroll-worst-frame", times[^1], "ms", atMost: 33);
        figures.Add("scroll-memory", memory(), "MB", atMost: 600);
        figures.Add("scroll-memory-growth", memory() - early, "MB", atMost: 25);
    }

    /// <summary>Types letter by letter.</summary>
    private void search(Figures figures)
    {
        var field = game.Find<CollectionViewProvider>().Object.GetComponentInChildren<InputField>()!;
        var worst = 0d;

        // Each text extends the one before it, at first by one letter, later by several at once.
        // The time covers the setting of the text and the frame that follows, and the slowest of
        // the seven counts.
        foreach (var text in new[] { "f", "fl", "fly", "flying", "flying m", "flying mys", "flying mystic 12" })
        {
            var start = Stopwatch.GetTimestamp();
            field.Text = text;
            runFrame();
            worst = Math.Max(worst, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        figures.Add("search-worst-frame", worst, "ms", atMost: 33);
    }

    /// <summary>Scrolls up and down over cards that are there.</summary>
    private void scrollSteadily(Figures figures)
    {
        var area = game.Find<CollectionViewProvider>().Object.GetComponentInChildren<ScrollArea>()!;

        // Until all faces are drawn, also those next to what is in sight.
        var (still, isUp) = (0, false);
        Waiting.Until(() => still == 50, draw, "the last face");
        figures.Allocation("scroll-allocation", 0, () =>
        {
            // The position differs at every call, so there is something to scroll each time, but
            // by so little that hardly anything else comes into sight. The limit is zero bytes.
            area.VerticalPosition = (isUp = !isUp) ? 1 : 0.9999f;
            runFrame();
        });

        void draw()
        {
            var version = game.Engine.Drawing.Version;
            runFrame();
            // The condition never holds, so this waits the full 10 ms and leaves time for work on
            // other threads. 50 quiet frames thus take at least half a second.
            SpinWait.SpinUntil(static () => false, 10);
            still = game.Engine.Drawing.Version == version ? still + 1 : 0;
        }
    }

    /// <summary>In milliseconds.</summary>
    private double runFrame() => painted.RunFrame(game);
}
