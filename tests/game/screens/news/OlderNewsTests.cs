/*
 * Checks the older kind of news, which comes as a message put up by the PresentNews command and as
 * a button on the home screen. All tests but the one for the layout first switch "quilbytefeature"
 * off at the test's own server, since the older news gives way to the newer while that is open.
 * The game learns of a switch some frames later, so steps go in pairs: ask for something, then
 * wait for the text or state that proves it has arrived. What players see is read as texts, by
 * area where the same title can stand in two places.
 */
using vantrel.landing;
using vantrel.login;
using vantrel.navigation;
using vantrel.news;
using vantrel.news.older;
using vantrel.preferences;
using vantrel.prompts.messages;
using vantrel.ui.lists;
using vrk.engine.ui;

namespace vantrel.tests.news;

public sealed class OlderNewsTests : IDisposable
{
    private readonly SignedInGame game = new("returning-player", "Landing");

    /// <summary>Whoever greets the player would tell them the same, at any moment.</summary>
    public OlderNewsTests() => Homecoming.Find().Enabled = false;

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhileTheNewerOnesAreClosed_TheyTellTheSame()
    {
        game.Server.SwitchFeature("quilbytefeature", open: false);
        game.WaitForThreads(() => !QuilBytesProvider.IsOpen);
        // The command runs as long as the message is up, so the handle is kept to learn when the
        // player is through with it.
        var showing = CommandUtil.Execute(new PresentNews());
        game.WaitForThreads(() => game.Texts().Contains("While you were away"));
        game.Settle();

        game.Input.Click(game.All<Button>("Left")[0]);
        game.WaitForThreads(() => game.Texts().Contains("Take me there"));
        game.Settle();
        game.Input.Click(game.Find<Button>("Link"));
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Store);
        // Following the link has to end the command too. If the message stayed open behind the
        // store, this wait would not come to an end.
        game.WaitForThreads(() => showing.IsEnded);
        // One page was opened, so one tile is remembered as seen, and what is remembered decides
        // whether the message comes again.
        Assert.Single(Finder.FindOrThrow<VtrCloudPrefsProvider>().SeenMOTDTiles);

        // Not twice on a day, unless the game is a new one.
        PostLoginTransition.HasSeenCurrentClientVersion();
        // Nobody clicks anything this time, so the command has to end by itself. The texts are
        // read after its end, because an earlier look could pass before the message had a chance
        // to appear.
        showing = CommandUtil.Execute(new PresentNews());
        game.WaitForThreads(() => showing.IsEnded);
        Assert.DoesNotContain("While you were away", game.Texts());
    }

    /// <summary>Else they would stay in front of what the link opens.</summary>
    [Fact]
    public void LinkOfAPage_ClosesItAndTheMessage()
    {
        game.Server.SwitchFeature("quilbytefeature", open: false);
        game.WaitForThreads(() => !QuilBytesProvider.IsOpen);
        CommandUtil.Execute(new PresentNews());
        game.WaitForThreads(() => game.Texts().Contains("While you were away"));
        game.Settle();
        game.Input.Click(game.All<Button>("Left")[0]);
        game.WaitForThreads(() => game.Texts().Contains("Take me there"));
        game.Settle();
        // With the store closed the link leads to a notice and not to another scene. That rules
        // out that the message went away merely because its scene did.
        game.Server.SwitchFeature("storefeature", open: false);
        game.WaitForThreads(static () => ScreenFeature.IsClosed(VtrScenes.Store));
        game.Input.Click(game.Find<Button>("Link"));
        game.WaitForThreads(() => game.Texts().Contains("Closed at the moment. Please try again later."));
        game.Settle();
        Assert.DoesNotContain("While you were away", game.Texts());
        Assert.DoesNotContain("Take me there", game.Texts());
    }

    /// <summary>As on a new day, and not what they were told last.</summary>
    [Fact]
    public void WhoeverHearsNewsAgain_HearsTheNewest()
    {
        closeNewerOnesAtHome();
        var provider = Finder.FindOrThrow<MOTDDataProvider>();
        game.WaitForThreads(() => provider.Initialized);
        // The provider is initialized already, so waiting for that alone would pass at once with
        // the old news. The composition from before is kept to tell when the new one has replaced
        // it.
        var last = provider.MotdComposition;
        provider.Request(new HashSet<MOTDDataProvider.MOTDTypes> { MOTDDataProvider.MOTDTypes.Maintenance });
        game.WaitForThreads(() => provider.Initialized && provider.MotdComposition != last);
        CommandUtil.Execute(new PresentNews());
        // The home screen shows the same title under "News", so only the texts of the prompts
        // prove that the message has it.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("While you were away"));
        Assert.Contains("The Long Eclipse", game.Texts("Prompts"));
    }

    /// <summary>Never both: they have the same place.</summary>
    [Fact]
    public void HomeScreen_ShowsTheKindThatIsOpen_AsTheServerChangesIt()
    {
        closeNewerOnesAtHome();
        // The list pattern matches exactly one button that is active; none, two or a hidden one
        // keep the test waiting.
        game.WaitForThreads(() => game.All<DisplayMOTDOnSelect>() is [{ ActiveAndEnabled: true }]);
        game.Settle();
        Assert.DoesNotContain(game.All<PageableListArea>("News"), static list => list.ActiveAndEnabled);
        Assert.Single(game.Texts("News"), "The Long Eclipse");

        // Those that aren't shown don't take turns.
        var complaints = new List<string>();
        // Listening starts after the switch, so what is logged on the way there doesn't count.
        // Warnings add their message, and entries of other levels add nothing. Three hundred
        // frames leave time for hidden news to take a turn and complain.
        game.Engine.Journal.Written += entry => complaints.AddRange(entry.Level == LogLevel.Warning ? [entry.Message] : []);
        game.RunFrames(300);
        Assert.Empty(complaints);

        game.Server.SwitchFeature("quilbytefeature", open: true);
        game.WaitForThreads(() => game.All<PageableListArea>("News").Any(static list => list.ActiveAndEnabled));
        game.Settle();
        // Single fails on two equal titles as well as on none, so this also shows that the older
        // button and the newer list don't stand there together.
        Assert.Single(game.Texts("News"), "The Long Eclipse");
        Assert.DoesNotContain(game.All<DisplayMOTDOnSelect>(), static button => button.ActiveAndEnabled);
    }

    [Fact]
    public void WhatThePlayerHasReadInTheMessage_IsNotNewAtHome()
    {
        closeNewerOnesAtHome();
        game.WaitForThreads(() => game.All<DisplayMOTDOnSelect>() is [{ ActiveAndEnabled: true }]);
        game.Settle();
        // The mark has to be there before, else its absence at the end would prove nothing.
        Assert.Contains("New", game.Texts("Older"));
        game.Find<DisplayMOTDOnSelect>().Event_DisplayPrompt();
        game.WaitForThreads(() => game.Texts().Contains("While you were away"));
        game.Settle();
        game.Input.Click(game.All<Button>("Left")[0]);
        game.WaitForThreads(() => game.Texts().Contains("Take me there"));
        game.Settle();
        // Opening the page in the message is enough: the home screen drops its mark without being
        // loaded again.
        Assert.DoesNotContain("New", game.Texts("Older"));
    }

    /// <summary>As where only one of the two can be had.</summary>
    [Fact]
    public void HomeScreenWithoutNewsOfItsOwn_ShowsTheFirstOfTheMessage()
    {
        game.Server.SwitchFeature("quilbytefeature", open: false);
        game.WaitForThreads(static () => QuilBytesProvider.IsClosed);
        var provider = Finder.FindOrThrow<MOTDDataProvider>();
        game.WaitForThreads(() => provider.Initialized);
        // What was loaded at sign-in is dropped and just the standard kind is asked for, so the
        // home screen gets no news of its own and has to borrow the title from the message.
        provider.Reset();
        provider.Request(new HashSet<MOTDDataProvider.MOTDTypes> { MOTDDataProvider.MOTDTypes.Standard });
        game.WaitForThreads(() => provider.Initialized);
        game.Settle();
        Assert.Single(game.Texts("News"), "The Long Eclipse");
    }

    [Theory]
    [InlineData("2x1", "4x3 4x3 4x6")]
    [InlineData("1x2", "4x6 4x3 4x3")]
    [InlineData("""{"0":"large","2":"small"}""", "4x6  4x3")]
    [InlineData("round", "  ")]
    public void Layout_SaysHowLargeTilesAre(string layout, string sizes)
    {
        var words = new TextBundle { Token = "abc" };
        var shown = new MOTDTileInfoV3 { Active = true, Display = true, Title = words, Footer = words, SubpageTitle = words, SubpageDescription = words };
        // The keys are out of order on purpose, and the tile at 3 is active but not meant for
        // display, so three tiles remain. Sizes are joined by one space, and a tile without a size
        // leaves a gap: "round" is no known layout and gives three empty sizes, which makes two
        // spaces. The layout that names tiles 0 and 2 leaves such a gap for tile 1.
        var tiles = new SetMOTDTileData(new() { [2] = shown, [0] = shown, [3] = new() { Active = true }, [1] = shown }, layout);
        CommandUtil.Execute(tiles);
        game.RunFrames(2);
        Assert.Equal(sizes, string.Join(' ', tiles.TileData.Select(static tile => tile.GetOne<MOTDTileData>().TileType)));
        // The number is fixed, so the hash must come out the same in each run for the same tile.
        // One built on string.GetHashCode would not, as .NET seeds that anew for each process.
        Assert.Equal(1099316562, tiles.TileData[0].GetOne<MOTDTileHashData>().TileHash);
    }

    /// <summary>
    /// Waits until the newer news is on the home screen before closing it, so that the change
    /// happens before the player's eyes and not during loading. It returns without waiting for the
    /// game to notice; callers wait for the effect they need.
    /// </summary>
    private void closeNewerOnesAtHome()
    {
        game.WaitForThreads(() => game.Texts("News").Contains("The Long Eclipse"));
        game.Settle();
        game.Server.SwitchFeature("quilbytefeature", open: false);
    }
}
