/*
 * Checks the news from the feed to the screen: how tiles are sorted into the page and the prompt,
 * when the prompt appears, when news count as seen, and how their pictures are kept on disk.
 * QuilBytesProvider stands in the middle: it takes the feed from the server, or one dispatched by
 * a test, and sets Initialized once it is ready, which the tests wait for before they read its
 * lists. Several tests go through a match or a new sign-in first, because the prompt must wait
 * until the player is home. Each test that plays has a game of its own.
 */
using vantrel.content;
using vantrel.data;
using vantrel.landing;
using vantrel.login;
using vantrel.match.end;
using vantrel.navigation;
using vantrel.news;
using vantrel.news.images;
using vantrel.news.tiles;
using vantrel.news.views;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.quests;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.match.selection;
using vrk.engine.ui;

namespace vantrel.tests.news;

public sealed class NewsTests
{
    /// <summary>
    /// These numbers must not change: a tile is recognised by its stored hash, and another result
    /// would make seen news count as new. Text from a null character on doesn't count, so "abc" and
    /// "abc\0d" give the same hash.
    /// </summary>
    [Theory]
    [InlineData("", 371857150)]
    [InlineData("abc", 1099313834)]
    [InlineData("abc\0d", 1099313834)]
    public void Hashes_StayWhatStoredOnesAre(string text, int hash) => Assert.Equal(hash, NewsHash.Of(text));

    /// <summary>
    /// The hash of a whole tile is stored as well, so it is pinned for the same reason.
    /// </summary>
    [Fact]
    public void HashOfTile_StaysWhatStoredOnesAre() => Assert.Equal(-1031120898, new QuilByteTileBaseData("abc", "abc", "", 0).GetTileHash());

    [Fact]
    public void UnseenNews_AreToldOnce_AndLeadOn()
    {
        using var game = new SignedInGame("fresh-news", "Landing");
        game.WaitForThreads(() => game.Texts().Contains("While you were away"));
        game.Settle();
        Assert.Contains("Weekend League", game.Texts());

        game.Input.Click(game.All<Button>("Left")[0]);
        game.WaitForThreads(() => game.Texts().Contains("Take me there"));
        game.Settle();
        game.Input.Click(game.Find<Button>("Link"));
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Store);

        // All that was shown counts as seen, whatever was pressed.
        var provider = Finder.FindOrThrow<QuilBytesProvider>();
        game.WaitForThreads(() => provider.QuilBytesPromptData.All(static entry => entry.GetOne<QuilByteTileHashData>().Seen));
        // Asks the server once more. Its answer must no longer bring anything for the prompt,
        // while the page keeps all six tiles.
        provider.Request();
        game.WaitForThreads(() => provider.Initialized);
        Assert.Empty(provider.QuilBytesPromptData);
        Assert.Equal(6, provider.QuilBytesData.Count);
    }

    [Fact]
    public void WhatTheNewsOffer_OpensBeforeThem()
    {
        using var game = new SignedInGame("fresh-news", "Landing");
        game.WaitForThreads(() => game.Texts().Contains("While you were away"));
        game.Settle();
        game.Input.Click(game.All<Button>("Top")[0]);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Try it on your table"));
        game.Settle();
        // Closes only the offer, which lies on top; the checks below make sure that the news under
        // it are still open.
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.DoesNotContain("Try it on your table", game.Texts("Prompts"));
        Assert.Contains("While you were away", game.Texts("Prompts"));
    }

    /// <summary>The server tells the others anew meanwhile.</summary>
    [Fact]
    public void WhoeverBuysSomethingOutOfTheNews_HasSeenTheOthersToo()
    {
        using var game = new SignedInGame("fresh-news", "Landing");
        // The purchase below is paid with this gold.
        game.Server.Give(game.Server.Sessions[0].Username!, "gold", 3000);
        game.WaitForThreads(() => game.Texts().Contains("While you were away"));
        game.Settle();
        game.Input.Click(game.All<Button>("Top")[0]);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Try it on your table"));
        game.Settle();
        game.Input.Press(Key.Return);
        var provider = Finder.FindOrThrow<QuilBytesProvider>();
        // Of the six tiles the bought one is gone. Waiting for the count as well as for
        // Initialized makes sure that this is the answer from after the purchase.
        game.WaitForThreads(() => provider is { Initialized: true, QuilBytesData.Count: 5 }, HeadlessGame.FrameTime);
        game.Settle();
        // The page still marks tiles as new here, since the prompt hasn't been closed. Without
        // this check the last one would also pass if the mark never appeared.
        Assert.Contains("New", game.Texts("News"));
        game.Input.Press(Key.Escape);
        game.WaitForThreads(static () => !PrompterUtil.IsPrompting, HeadlessGame.FrameTime);
        game.Settle();
        // The renewed feed has replaced the tiles the prompt began with, and closing it must still
        // mark the remaining ones as seen.
        Assert.DoesNotContain("New", game.Texts("News"));
    }

    /// <summary>Else the page would stay in front of it.</summary>
    [Fact]
    public void LinkToSomethingAtHome_ClosesThePage()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        game.WaitForThreads(() => game.Texts("News").Contains("The Long Eclipse"));
        game.Settle();
        // Several buttons lie under "Told", so the one that turns back is picked by its name.
        game.Input.Click(game.All<Button>("Told").Single(static button => button.Name == "Back"));
        game.WaitForThreads(() => game.Texts("News").Contains("A deck out of sparks"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("Tile"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Take me there"));
        game.Settle();
        game.Input.Click(game.Find<Button>("Link"));
        // The link leads to a prompt on the same screen, so no change of scene would clear the
        // page away.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Your deck meets 7 others that were forged."));
        game.Settle();
        Assert.DoesNotContain("Take me there", game.Texts("Prompts"));
    }

    /// <summary>Else the next press would mean something else.</summary>
    [Fact]
    public void NewsOnWhichThePlayerStands_StayUntilTheyTurnThem()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        game.WaitForThreads(() => game.Texts("News").Contains("The Long Eclipse"));
        game.Settle();
        game.Input.Press(Key.RightArrow);
        // From here on the player stands on the tile, which is what has to hold the news.
        EventSystem.Current!.Select(game.Find<Button>("Tile").Object);
        // A single frame with much time in it, in which the news would have turned by themselves
        // if nothing held them.
        game.RunFrame(elapsed: 10);
        game.Settle();
        Assert.Contains("The Long Eclipse", game.Texts("News"));

        // Turning by hand has to work all the same, so the news are held and not stuck.
        game.Input.Click(game.All<Button>("Told").Single(static button => button.Name == "Back"));
        game.WaitForThreads(() => game.Texts("News").Contains("A deck out of sparks"), HeadlessGame.FrameTime);
    }

    /// <summary>Such as when players have bought what they were about, or it is too late to enter a tournament.</summary>
    [Fact]
    public void HomeScreen_ShowsTheNewsAnew_OnceTheyHaveChanged()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        var (view, times) = (game.Find<InjectQuilBytesData>(), 0);
        game.WaitForThreads(() => game.Find<Transform>("News").Children[0].Object.ActiveInHierarchy);
        // Added only when the first news are already on the screen, so what is counted comes from
        // the request below.
        view.OnHasData.AddListener(_ => times++);
        Finder.FindOrThrow<QuilBytesProvider>().Request();
        game.WaitForThreads(() => times > 0);
    }

    /// <summary>Else the news would come and go with the screen on which players wait, and count as seen.</summary>
    [Fact]
    public void WhoeverIsCalledToAMatch_HearsTheNewsAfterIt()
    {
        // The server is patient for as long as the match is ahead, so it isn't decided by the
        // player's absence during the sign-in.
        using var game = new SignedInGame("fresh-news", server: new() { OpponentPatience = TimeSpan.FromMinutes(5) });
        game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, TimeSpan.FromMinutes(5));
        CommandUtil.Execute(new Logout(savePassword: true));
        // Seeing Login first makes sure that the Landing awaited next is the one after the new
        // sign-in and not the one before.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
        game.WaitForThreads(
            () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && game.Texts("Prompts").Contains("Your match is ready"), HeadlessGame.FrameTime);
        game.Settle();
        // Answers the call to the match; the news must not have taken its place among the prompts.
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat, HeadlessGame.FrameTime);
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        // The news are there before the match ends, so their coming afterwards is due to the
        // waiting and not to a slow answer.
        game.WaitForThreads(static () => Finder.FindOrThrow<QuilBytesProvider>().Initialized);
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts().Contains("While you were away"), HeadlessGame.FrameTime);
    }

    [Fact]
    public void WhoeverComesBackIntoAMatch_HearsTheNewsOnceTheyAreHome()
    {
        using var game = new SignedInGame("fresh-news", server: new() { OpponentPatience = TimeSpan.FromMinutes(5) });
        // Unlike a match that is set for later, this one is already running when the player signs
        // in again, so they go from Login straight into it.
        game.Server.BeginMatch(game.Server.Sessions[0].Username!, "7 kindling high-water");
        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        // This match ends at the deck selection and not at home. The news appear only after the
        // Escape that leads from there to Landing.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.GameDeckSelect, HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Escape);
        game.WaitForThreads(() => game.Texts().Contains("While you were away"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Escape);
        game.WaitForThreads(static () => !PrompterUtil.IsPrompting, HeadlessGame.FrameTime);

        // Once, however often they come home.
        CommandUtil.Execute(new SceneTransition(VtrScenes.Store));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Store, HeadlessGame.FrameTime);
        game.Settle();
        CommandUtil.Execute(new GoToLanding());
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, HeadlessGame.FrameTime);
        game.Settle();
        Assert.False(PrompterUtil.IsPrompting);
    }

    /// <summary>The server can take its time, and a match begins by itself.</summary>
    [Fact]
    public void NewsThatComeDuringAMatch_WaitUntilThePlayerIsHome()
    {
        using var game = new SignedInGame("fresh-news");
        // Without any delay the match can begin before the news have arrived.
        game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, TimeSpan.Zero);
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        game.WaitForThreads(static () => Finder.FindOrThrow<QuilBytesProvider>().Initialized);
        game.Settle();
        // The news are ready by now and a match is running, which is just when a prompt would
        // disturb.
        Assert.False(PrompterUtil.IsPrompting);
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts().Contains("While you were away"), HeadlessGame.FrameTime);
    }

    [Fact]
    public void Feed_BecomesTiles_AndAtMostThreeForThePrompt()
    {
        using var game = new SignedInGame();
        var provider = Finder.FindOrThrow<QuilBytesProvider>();
        // A product that exists is needed, as its entry in the provider is looked up further down.
        var product = Finder.FindOrThrow<ProductProvider>().All[0].ArchetypeID;
        var related = new ArchetypeID(Guid.NewGuid());
        // One feed with all the cases: two alerts, a tile without a type, three plain news, a
        // store tile with a related product, and a tile without an ID.
        tell(
            tile("a", new QuilByteAlertTile { PrefabName = "one" }), tile("b", new QuilByteAlertTile { PrefabName = "two" }), tile("c", null),
            tile("d", new QuilByteNewsTile()), tile("e", new QuilByteNewsTile()), tile("f", new QuilByteNewsTile()),
            tile("g", new QuilByteStoreTile { Predicate = new SingleProductPredicate { ProductID = product, RelatedIDs = new() { [product] = [related] } } }),
            tile(null, new QuilByteNewsTile()));

        // The page leaves out the alerts a and b, c for want of a type and the last for want of an
        // ID, and keeps the order of the feed.
        Assert.Equal(["d", "e", "f", "g"], provider.QuilBytesData.Select(static one => one.GetOne<QuilByteTileBaseData>().ID));
        // Of the two alerts only the first gets in, upright and in front; d and e fill up to
        // three, so f no longer fits.
        Assert.Equal(
            ["a Vertical", "d Rectangle", "e Rectangle"],
            provider.QuilBytesPromptData.Select(static one => one.GetOne<QuilByteTileBaseData>()).Select(static one => $"{one.ID} {one.Layout}"));
        Assert.True(provider.HaveUnseenAlert && provider.HasValidPromptData);
        // The related product counts as well, although the tile is about the other one and names
        // it only in RelatedIDs.
        Assert.True(provider.ProductExistsInData(product) && provider.ProductExistsInData(related));

        // The product's marks are those of the newest feed.
        tell(tile("h", new QuilByteStoreTile { Predicate = new AllProductsPredicate { ProductIDs = [product], DisplayAmount = 2 } }));
        Assert.Equal("h", Finder.FindOrThrow<ProductProvider>().Lookup[product].GetOne<QuilByteTileBaseData>().ID);
        // The second feed replaces the first entirely: h names no related product, is no alert and
        // brings nothing for the prompt.
        Assert.False(provider.ProductExistsInData(related) || provider.HaveUnseenAlert || provider.HasValidPromptData);

        static QuilByteTile tile(string? id, QuilByteTileType? type) => new() { TileID = id, Properties = new() { InternalName = "x", TileType = type } };

        void tell(params QuilByteTile[] tiles)
        {
            // An answer still on its way from the server could otherwise overwrite the feed given
            // here.
            game.WaitForThreads(() => provider.Initialized);
            SessionProvider.Find().DispatchOfflineMessage(new QuilBytesFound { Tiles = [.. tiles] }, sanitize: false);
            // Normally the last tile of the feed shows that it has arrived. That of the first feed
            // has no ID and is dropped, so its four remaining tiles are counted instead. The
            // length is asked because those four are still there when the second feed, a single
            // tile, is sent, and would end the wait too early.
            game.WaitForThreads(() => provider.QuilBytesData.Any(one => one.GetOne<QuilByteTileBaseData>().ID == tiles[^1].TileID
                || tiles.Length > 1 && provider.QuilBytesData.Count == 4));
            game.RunFrames(3);
        }
    }

    /// <summary>The home screen stands all the same, and after a while the player is told what else there is.</summary>
    [Fact]
    public void ServerWithoutAnAnswer_HoldsNobodyUp()
    {
        using var game = new SignedInGame("returning-player", "Landing");
        var provider = Finder.FindOrThrow<QuilBytesProvider>();
        game.WaitForThreads(() => provider.Initialized);
        // Single also returns the session it has checked. It turns deaf only after the first
        // answer, so it is the next request that stays open.
        Assert.Single(game.Server.Sessions).Misbehaviour.Deaf = true;
        provider.Request();
        // Gives the greeting something else to tell than the news.
        VantrelDailyQuests.Find().DisplayQuests = true;
        Homecoming.Find().Greet();
        game.RunFrames(10);
        // At first the greeting holds back for the news; the line after it proves that it doesn't
        // do so for ever.
        Assert.False(PrompterUtil.IsPrompting);
        game.RunUntil(static () => PrompterUtil.IsPrompting);
    }

    /// <summary>
    /// A name from the feed becomes a plain file name: slashes turn into dashes, as in
    /// "..-..-secret", and of a path with backslashes only the last part stays. What yields no
    /// usable name gives null: "..", an empty or overlong name, and one with a comma, since the
    /// names of kept pictures are stored in one text with commas between them.
    /// </summary>
    [Theory]
    [InlineData("news/2019/tile.png", "news-2019-tile.png")]
    [InlineData("../../secret", "..-..-secret")]
    [InlineData(@"C:\windows\tile.png", "tile.png")]
    [InlineData("..", null)]
    [InlineData("one,two.png", null)]
    [InlineData("", null)]
    [InlineData("水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水水", null)]
    public void NamesOfPictures_LeadNowhereElse(string name, string? file) => Assert.Equal(file, DownloadTextBundleImages.FileNameOf(name));

    [Fact]
    public void Pictures_AreKeptWhileTheyAreNews()
    {
        using var game = new SignedInGame();
        var provider = Finder.FindOrThrow<QuilBytesProvider>();
        game.WaitForThreads(() => provider.Initialized);
        var file = DownloadTextBundleImages.PathOf("Images", "news-heads.jpg");
        // The preference lists the pictures in one text, which is how the game knows later which
        // files it may delete.
        Assert.Equal("news-long-eclipse.jpg,news-heads.jpg", Prefs.Instance.CurrentDownloadedQuilByteImages.Get().Get());
        Assert.True(File.Exists(file));

        // A feed without tiles, after which no picture is needed any more: both the list and the
        // file have to go.
        SessionProvider.Find().DispatchOfflineMessage(new QuilBytesFound(), sanitize: false);
        game.WaitForThreads(() => Prefs.Instance.CurrentDownloadedQuilByteImages.Get().Get().Length == 0);
        Assert.False(File.Exists(file));
    }

    /// <summary>As where the game was closed while it was written.</summary>
    [Fact]
    public void BrokenPicture_IsFetchedAnew()
    {
        using var game = new SignedInGame();
        var provider = Finder.FindOrThrow<QuilBytesProvider>();
        game.WaitForThreads(() => provider.Initialized);
        // Reading the damaged picture reports an error, which belongs to this test.
        game.ExpectsErrors = true;
        var file = DownloadTextBundleImages.PathOf("Images", "news-heads.jpg");
        var whole = File.ReadAllBytes(file);
        // Only the first 1000 bytes remain, so the file exists under its right name but can't be
        // shown.
        File.WriteAllBytes(file, whole[..1000]);
        var shown = NewsPictures.QuilBytes.FindDownloaded(new TextBundleImageData("", "news/heads.jpg"));
        game.WaitForThreads(() => shown.IsCompleted);
        // A broken file gives no picture instead of an exception, and the next request has to
        // fetch it again.
        Assert.Null(shown.FinishedResult());
        provider.Request();
        // Initialized was already true before the request, so some frames pass before it is asked.
        game.RunFrames(10);
        game.WaitForThreads(() => provider.Initialized);
        // The file has its full length again, so it was fetched and not just found to exist.
        Assert.Equal(whole.Length, File.ReadAllBytes(file).Length);
    }
}
