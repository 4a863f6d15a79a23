/*
 * Plays the market and the opening of packs as a signed-in player, through clicks, keys and
 * commands, against a server whose line a test can silence, deafen or cut. A pack is torn in the
 * opening scene, its best card rises face down, and once that is turned over the gained cards are
 * shown. The server keeps a notification until the best card was seen, which isLeftToSee reads.
 * Since client and server answer each other over several frames, the helpers wait for a state
 * before they go on, and a test that skips such a wait checks too early. Balances start from
 * 12,450 gold and 1,240 shards.
 */
using vantrel.cards.archetypes;
using vantrel.cards.render;
using vantrel.collection;
using vantrel.looks;
using vantrel.navigation;
using vantrel.notices;
using vantrel.packOpening;
using vantrel.prompts;
using vantrel.prompts.offers;
using vantrel.store;
using vantrel.store.purchases;
using vantrel.store.stall;
using vantrel.store.validators;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.input.modules;
using vrk.core.switchboard;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.store;

/// <summary>A player who has signed in shops on the market, and opens what they have bought.</summary>
public sealed class StoreTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so every test starts in the store with its own
    /// server, full wallet and two packs.
    /// </summary>
    private readonly SignedInGame game = new("market-day", nameof(VtrScenes.Store));

    private static OpenPackModel packs => Finder.FindOrThrow<OpenPackModel>();

    /// <summary>
    /// What the counter holds and its button would buy. It changes with each choice, so tests keep
    /// it in a local before they go on.
    /// </summary>
    private static ProductData chosen => Finder.FindOrThrow<ConfirmPurchaseDialog>().Chosen!.GetOne<ProductData>();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Follows both packs to the end: the first with its card turned over by hand, the second by
    /// leaving while the card is still face down.
    /// </summary>
    [Fact]
    public void Players_OpenTheirPacks_AndTurnTheBestCardOverThemselves()
    {
        Assert.Equal(2, packs.OpenablePackCount);
        click("Open");
        waitFor(VtrScenes.PackOpening);
        var best = open();
        // One of two packs is left, its 200 shards are already in the wallet, and 12 items are
        // presented although the best card is still face down.
        Assert.Equal((1, 1_240 + 200, 12), (packs.OpenablePackCount, balance(CurrencyTypes.VantrelStones), packs.PresentedItems.Count));

        // What its cards reach is told beside it.
        Assert.True(ScreenPoints.AreaOf((RectTransform)game.Find<Toaster>().Transform).XMin > ScreenPoints.AreaOf((RectTransform)best.Transform).XMax);

        // Until all is seen, it would be shown to whoever comes back.
        Assert.True(isLeftToSee());
        // Space turns the best card over. The server has to hear of it before its notification
        // goes, hence the wait for both.
        game.Input.Press(Key.Space);
        game.WaitForThreads(() => game.Find<GainedCards>().ActiveAndEnabled && !isLeftToSee(), 0.03);

        // Whoever leaves with the next one face down sees it first.
        best = openNext();
        CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new GoToLanding()));
        // The wait also ends if the card is gone, so that leaving too early fails at the next line
        // instead of waiting on.
        game.WaitForThreads(() => !best.Exists() || !best.IsFaceDown, 0.03);
        Assert.True(best.Exists());
        waitFor(VtrScenes.Landing);
        Assert.Equal(0, packs.OwnedPackCount);
        game.WaitForThreads(() => !isLeftToSee(), 0.03);
    }

    /// <summary>
    /// Whoever is in a hurry turns it over while the others still come, and goes on at once. At the next sign-in they would hear that it waits for them, and
    /// the next pack would be gone from the counter.
    /// </summary>
    [Fact]
    public void BestCard_IsSeen_HoweverEarlyItIsTurnedOver()
    {
        click("Open");
        waitFor(VtrScenes.PackOpening);
        var (opening, gained) = (game.Find<OpenPacksController>(), game.Find<GainedCards>());
        // The card is inactive until the pack is torn, so it has to be searched for among inactive
        // objects as well. The same object serves for the second pack.
        var best = opening.Object.GetComponentInChildren<BestCard>(includeInactive: true)!;
        game.Find<PackToTear>().Tear();
        turn();
        game.RunUntil(() => gained.ActiveAndEnabled);
        // Goes on to the second pack as soon as the gained cards show, without waiting for the
        // server to hear of the first.
        opening.Event_Next();
        turn();
        game.WaitForThreads(() => gained.ActiveAndEnabled && !isLeftToSee(), 0.03);

        void turn()
        {
            // Turns the card while it is still on its way up, not once it lies there as
            // waitForBest would have it.
            game.WaitForThreads(() => best.IsRising, 0.03);
            best.Turn();
        }
    }

    /// <summary>
    /// Going back takes three steps: the first ends the rise, the second turns the card over, and
    /// the third leaves for the store.
    /// </summary>
    [Fact]
    public void Escape_HurriesTheCards_BeforeItLeadsAway()
    {
        click("Open");
        waitFor(VtrScenes.PackOpening);
        var opening = game.Find<OpenPacksController>();
        var best = opening.Object.GetComponentInChildren<BestCard>(includeInactive: true)!;
        game.Find<PackToTear>().Tear();
        game.WaitForThreads(() => best.IsRising, 0.03);
        // The card stops rising at once but stays face down, so a hurried player doesn't miss it.
        opening.TryGoBack();
        Assert.False(best.IsRising);
        game.Settle();
        Assert.True(best.IsFaceDown);
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.False(best.IsFaceDown);
        game.Input.Press(Key.Escape);
        waitFor(VtrScenes.Store);
    }

    /// <summary>
    /// Escape leads back to the store as a rule. With that closed, it has to lead to the landing
    /// page instead.
    /// </summary>
    [Fact]
    public void WhoeverOpensPacksWhileTheStoreCloses_ComesHome()
    {
        click("Open");
        waitFor(VtrScenes.PackOpening);
        open();
        game.Input.Press(Key.Space);
        game.Settle();
        game.Server.SwitchFeature("storefeature", open: false);
        // The client must know that the store is closed before Escape is pressed, or it would
        // still go there.
        game.WaitForThreads(static () => !Finder.FindOrThrow<FeatureSwitchboard>().GetStatus("storefeature"));
        game.Input.Press(Key.Escape);
        waitFor(VtrScenes.Landing);
    }

    /// <summary>Whoever presses on and on where they have left so far buys nothing.</summary>
    [Fact]
    public void AfterTheLastPack_NothingThatCosts_LiesWhereDoneWas()
    {
        openFirstPack();
        // Measured after the first pack, while the button is there. After the last one, something
        // else may lie at this point.
        var done = game.Input.PointOf(game.Find<Button>("Leave"));
        openNext();
        game.Input.Press(Key.Space);
        // This text belongs to the offer of another pack, so from here on there is something that
        // costs gold.
        game.WaitForThreads(() => game.Texts().Contains("Another one"), 0.03);
        game.Settle();
        game.Input.Click(done);
        game.Settle();
        // The click neither left the scene nor bought a pack: none is owned, and all the gold is
        // still there.
        Assert.Equal((VtrScenes.PackOpening, 0, 12_450), (VtrScenesUtil.GetCurrentVtrScene(), packs.OwnedPackCount, balance(CurrencyTypes.VantrelBux)));
    }

    /// <summary>
    /// The first Return leaves for the store. The second meets the counter there, with no pack left
    /// to open, and must not buy one.
    /// </summary>
    [Fact]
    public void WhoeverComesBackFromTheirLastPack_AndPressesOn_BuysNothing()
    {
        openFirstPack();
        openNext();
        game.Input.Press(Key.Space);
        game.WaitForThreads(() => game.Texts().Contains("Another one"), 0.03);
        EventSystem.Current.GoOnByKeys();
        game.Input.Press(Key.Return);
        waitFor(VtrScenes.Store);
        // Gives the store time to show its goods, so that the second Return meets the counter as a
        // player would see it.
        game.RunFrames(60);
        game.Input.Press(Key.Return);
        Assert.Equal((VtrScenes.Store, 12_450), (VtrScenesUtil.GetCurrentVtrScene(), balance(CurrencyTypes.VantrelBux)));
    }

    /// <summary>Whoever opens one after the other presses there again, also once too often.</summary>
    [Theory]
    [InlineData(true, VtrScenes.PackOpening, 11_450)]
    [InlineData(false, VtrScenes.Store, 12_450)]
    public void WhereOpenWas_LiesTheNextPack_OrNothingThatCosts(bool isAnotherLeft, VtrScenes next, int gold)
    {
        if (isAnotherLeft)
        {
            var other = Finder.FindOrThrow<ProductProvider>().Lookup.Values.Last(static product => product.ProductType == ProductTypes.Packs);
            CommandUtil.Execute(new RunPurchase(new PurchaseProduct(other.ArchetypeID, nameof(CurrencyTypes.VantrelBux))));
            // The pack costs 1,000 gold and is the third, so one is left after the two that are
            // opened below.
            game.WaitForThreads(() => packs.OpenablePackCount == 3, 0.03);
        }

        // Taken before the first pack is opened, as the last click has to land on the very same
        // point.
        var place = game.Input.PointOf(game.Find<Button>("Open"));
        openFirstPack();
        openNext();
        game.Input.Press(Key.Space);
        game.WaitForThreads(() => game.Find<GainedCards>().ActiveAndEnabled && !isLeftToSee(), 0.03);
        game.Input.Press(Key.Escape);
        waitFor(VtrScenes.Store);
        game.RunFrames(120);
        game.Input.Click(place);
        waitFor(next);
        // The click itself costs nothing in either case: 11,450 is what the pack bought at the
        // start has left, and 12,450 is untouched.
        Assert.Equal(gold, balance(CurrencyTypes.VantrelBux));
    }

    /// <summary>
    /// Each change of goods or page must move the selection to an item on the stall, away from the
    /// buttons that cost gold.
    /// </summary>
    [Fact]
    public void WhoeverTurnsToOtherGoods_AndPressesOn_BuysNothing()
    {
        game.Input.Click(game.Find<Toggle>("toDecks"));
        game.Input.Press(Key.Return);
        Assert.Equal(12_450, balance(CurrencyTypes.VantrelBux));

        game.Find<Toggle>("toPacks").IsOn = true;
        // Starts on a button that buys. F6 then turns to the decks, and the selection must not
        // stay on such a button.
        game.Input.GoTo(game.Find<Button>("OneMore"));
        game.Input.Press(Key.F6);
        Assert.True(game.Find<Toggle>("toDecks").IsOn);
        expectKeysAmongGoods();

        game.Input.GoTo(game.Find<Button>("gold"));
        game.Input.Press(Key.F6);
        // Among the decks, F6 turns a page first, here to the second of four, and the same rule
        // holds there.
        Assert.Contains("2 / 4", game.Texts());
        expectKeysAmongGoods();

        void expectKeysAmongGoods()
        {
            game.Settle();
            // Checks where the selection is, and then that Return there spends nothing.
            Assert.True(EventSystem.Current!.Selected!.TryGetComponent<StallItem>(out _));
            game.Input.Press(Key.Return);
            Assert.Equal(12_450, balance(CurrencyTypes.VantrelBux));
        }
    }

    /// <summary>The number in the navigation bar has led them there.</summary>
    [Fact]
    public void Store_OpensOnThePackThatWaits()
    {
        openFirstPack();
        openNext();
        game.WaitForThreads(() => packs.OpenablePackCount == 0, 0.03);
        CommandUtil.Execute(new GoToLanding());
        waitFor(VtrScenes.Landing);
        // Bought from the landing page, so the store can't know it from an earlier choice and has
        // to find the pack that waits.
        var last = Finder.FindOrThrow<ProductProvider>().Lookup.Values.Last(static product => product.ProductType == ProductTypes.Packs);
        CommandUtil.Execute(new RunPurchase(new PurchaseProduct(last.ArchetypeID, nameof(CurrencyTypes.VantrelBux))));
        game.WaitForThreads(() => packs.OpenablePackCount == 1, 0.03);
        CommandUtil.Execute(new GoToStore(GoToStore.ShopState.MainPacks));
        waitFor(VtrScenes.Store);
        Assert.Equal(last.ArchetypeID, chosen.ArchetypeID);
    }

    /// <summary>
    /// A short pull of 60 opens nothing and can be tried again, while one of 300 tears the pack.
    /// </summary>
    [Fact]
    public void Foil_TearsUnderTheHand_AndClosesWhenLetGoTooEarly()
    {
        click("Open");
        waitFor(VtrScenes.PackOpening);
        var pack = game.Find<PackToTear>();
        var edge = game.Input.PointOf(pack);
        game.Input.Drag(edge, edge + new Vector2(60, 0));
        // Lets some frames pass, so that a pack opened by mistake would show in the count.
        game.RunFrames(20);
        Assert.Equal(2, packs.OpenablePackCount);
        game.Input.Drag(edge, edge + new Vector2(300, 0));
        game.WaitForThreads(() => packs.OpenablePackCount == 1, 0.03);
    }

    /// <summary>As where the button that has led them there was.</summary>
    [Fact]
    public void PressBesideThePack_OpensIt()
    {
        click("Open");
        waitFor(VtrScenes.PackOpening);
        game.RunFrames(40);
        // This point lies beside the pack, not on it.
        game.Input.Click(1200, 60);
        game.WaitForThreads(() => packs.OpenablePackCount == 1, 0.03);
    }

    /// <summary>A newer server may know more cards than this client.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void CardsThatNobodyKnowsHere_DontKeepThePlayerFromTheNextPack(int known)
    {
        click("Open");
        waitFor(VtrScenes.PackOpening);
        // The server doesn't hear the request, so the answer dispatched below is the one that
        // counts.
        Assert.Single(game.Server.Sessions).Misbehaviour.Deaf = true;
        var pack = Finder.FindOrThrow<ProductProvider>().All
            .First(static one => one.ProductType == ProductTypes.Packs && Collection.Find().GetTotalCount(one.ArchetypeID) > 0);
        game.Input.Press(Key.Space);
        // The answer must find the command running, as it is what waits for it.
        game.WaitForThreads(static () => CommandRegistry.IsRunning<OpenPackCommand>(), 0.03);
        // Ends with a new ID that no card has. With known at 0 it is the sole card, with 1 it
        // follows a card of the pack's own set.
        ArchetypeID[] cards = [.. SetCards.In(pack.SetNumber).Take(known).Select(static card => card.ArchetypeID), new(Guid.NewGuid())];
        SessionProvider.Find().DispatchOfflineMessage(
            new ProductsOpened { Products = [new() { ArchetypeID = pack.ArchetypeID }], Items = Array.ConvertAll(
                cards, static card => new Item { ArchetypeID = card }) }, sanitize: false);

        // A known card becomes the best card and has to be turned over. With none, the gained
        // cards must come without a press.
        if (known > 0)
        {
            game.WaitForThreads(() => game.Find<BestCard>().IsFaceDown, 0.03);
            game.Input.Press(Key.Space);
        }

        game.WaitForThreads(() => game.Find<GainedCards>().ActiveAndEnabled, 0.03);
    }

    /// <summary>
    /// The decks fill several pages and the packs don't, so the page number must go again when the
    /// player turns back.
    /// </summary>
    [Fact]
    public void ArrowsBetweenPages_GoWithTheGoodsThatHaveSeveral()
    {
        game.Input.Click(game.Find<Toggle>("toDecks"));
        game.WaitForThreads(() => game.Texts().Any(static text => text.StartsWith("1 / ", StringComparison.Ordinal)), 0.03);
        game.Input.Click(game.Find<Toggle>("toPacks"));
        game.Settle();
        Assert.DoesNotContain(game.Texts(), static text => text.StartsWith("1 / ", StringComparison.Ordinal));
    }

    /// <summary>Whichever of its cards is the best one, and is shown large.</summary>
    [Fact]
    public void ReadyMadeDeck_SaysIfExpeditionDoesntAllowItsCards()
    {
        const string sign = "Not for Expedition decks";
        game.Settle();
        Assert.DoesNotContain(sign, game.Texts());
        game.Input.Click(game.Find<Toggle>("toDecks"));
        game.WaitForThreads(() => game.Texts().Contains(sign), 0.03);
    }

    /// <summary>The server doesn't have them pay for it either.</summary>
    [Fact]
    public void CardOfWhichThePlayerHasAPremiumCopy_IsntMissing()
    {
        const string lack = "You lack ";
        game.Input.Click(game.Find<Toggle>("toDecks"));
        game.WaitForThreads(() => game.Texts().Any(isAboutIt), 0.03);
        var before = game.Texts().First(isAboutIt);
        var families = Finder.FindOrThrow<ArchetypeFamilyUtil>();
        // Hands the client a premium copy of each card in sets 1 to 3, as if the server had sent
        // it. The server itself gives nothing.
        SessionProvider.Find().DispatchOfflineMessage(
            new ItemsAddedToCollection { Items = [.. Enumerable.Range(1, 3).SelectMany(SetCards.In)
                .Select(card => new Item { ArchetypeID = families.GetDoppelgangerID(card)! })] }, sanitize: false);
        game.Settle();
        // First finds such a line again, so the deck still lacks something, but the text has to be
        // another one.
        Assert.NotEqual(before, game.Texts().First(isAboutIt));

        static bool isAboutIt(string text) => text.StartsWith(lack, StringComparison.Ordinal);
    }

    /// <summary>
    /// The purchase leads straight to the opening scene. Leaving that without tearing the pack
    /// keeps it, and the store offers to open it.
    /// </summary>
    [Fact]
    public void BoughtPack_IsOpenedAtOnce_AndWaitsForWhoeverGoesAway()
    {
        var shelf = game.All<StallItem>()[1];
        game.Input.Click(shelf.Object.GetComponentInChildren<Button>()!);
        var pack = chosen;
        Assert.NotEqual(0, pack.SetNumber);
        click("gold");
        waitFor(VtrScenes.PackOpening);
        // One pack for 1,000 gold. It still counts as owned here, since arriving in the scene
        // doesn't open it.
        Assert.Equal((11_450, 1), (balance(CurrencyTypes.VantrelBux), Collection.Find().GetTotalCount(pack.ArchetypeID)));

        // Back in the store they find the same pack, and can go on.
        game.Input.Press(Key.Escape);
        waitFor(VtrScenes.Store);
        game.Settle();
        Assert.Equal(pack.ArchetypeID, chosen.ArchetypeID);
        Assert.True(game.Find<Button>("Open").ActiveAndEnabled);
    }

    /// <summary>The answer can come late, and they do something else by then. Hearing of it once is enough.</summary>
    [Fact]
    public void WhoeverLeavesWhileTheServerThinks_IsntFetchedBack()
    {
        var line = Assert.Single(game.Server.Sessions).Misbehaviour;
        // The purchase arrives, but its answer waits until the player is on the landing page.
        line.Silent = true;
        game.Input.Click(game.All<StallItem>()[1].Object.GetComponentInChildren<Button>()!);
        click("gold");
        CommandUtil.Execute(new GoToLanding());
        waitFor(VtrScenes.Landing);
        // The notice is shown beforehand, so the answer comes with the same words. They must be on
        // screen once, not twice.
        Toaster.Tell("Long Eclipse Pack is yours.");
        line.Silent = false;
        // Two packs from the start and the one just bought. The command must have ended too, as it
        // could still change the scene.
        game.WaitForThreads(static () => packs.OwnedPackCount == 3 && !CommandRegistry.IsRunning<RunPurchase>(), 0.03);
        game.RunFrames(5);
        Assert.Single(game.Texts(), "Long Eclipse Pack is yours.");
        game.Settle();
        Assert.Equal(VtrScenes.Landing, VtrScenesUtil.GetCurrentVtrScene());
    }

    /// <summary>What nobody has answered may have been bought all the same.</summary>
    [Fact]
    public void WhoeverHearsNothingOfAPurchase_SignsInAgain_BeforeTheyCanPayTwice()
    {
        // Deaf, unlike silent, means that the request isn't heard, so no answer ever comes.
        Assert.Single(game.Server.Sessions).Misbehaviour.Deaf = true;
        click("OneMore");
        // Passes 1 where other waits pass 0.03, because the prompt appears just after the time for
        // an answer has run out.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The server took too long to answer. Please sign in again."), elapsed: 1);
    }

    [Fact]
    public void AnotherPack_CantBeBoughtTwice_WhileTheServerThinks()
    {
        click("Open");
        waitFor(VtrScenes.PackOpening);
        var opening = game.Find<OpenPacksController>();
        // Sits on a button that isn't shown before the pack is opened, hence the search among
        // inactive objects.
        var button = opening.Object.GetComponentInChildren<PurchaseReadyValidator>(includeInactive: true)!;
        opening.Event_BuyAnother();
        // Checked before another frame runs: the purchase has to block the button from the very
        // call, or a quick second press would pay again.
        Assert.False(button.Validate);
        game.WaitForThreads(() => button.Validate && packs.OwnedPackCount == 3, 0.03);
    }

    /// <summary>
    /// The prompt with a product works outside the store as well, and a ready-made deck bought
    /// there is added to the player's decks.
    /// </summary>
    [Fact]
    public void OtherScreens_ShowAProductAsTheStoreDoes_AndSellItThere()
    {
        var product = Finder.FindOrThrow<ProductProvider>().ThemeDecks.First(static deck => deck.HasAnyPrice);
        game.Open(nameof(VtrScenes.Landing));
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new ConfirmPurchasePrompt(product.Composition!)));
        game.Settle();
        click("gold");
        game.WaitForThreads(() => Finder.FindOrThrow<ProductProvider>().ProductPurchased(product.ArchetypeID), 0.03);
        Assert.True(balance(CurrencyTypes.VantrelBux) < 12_450);
        game.WaitForThreads(() => Decks.Find().All.Values.Any(deck => deck.GetOne<DeckNameData>().Name == product.GetOne<NameLookup>().Name), 0.03);
    }

    /// <summary>They have the same price, and the button that buys stays where it is.</summary>
    [Fact]
    public void WhatWouldBeBought_StandsOnThePageThatThePlayerSees()
    {
        game.Input.Click(game.Find<Toggle>("toDecks"));
        game.Settle();

        // Two pages on and one back, so that both directions have to take the choice along.
        foreach (var turn in new Action<Stall>[] { static stall => stall.Event_Next(), static stall => stall.Event_Next(), static stall => stall.Event_Back() })
        {
            turn(game.Find<Stall>());
            game.Settle();
            Assert.Contains(chosen, game.All<StallItem>().Select(static item => item.Model));
        }
    }

    [Fact]
    public void Looks_StandOnTheCounter_AsWhatTheyAre()
    {
        game.Input.Click(game.Find<Toggle>("toLooks"));
        game.Settle();
        var goods = game.All<StallItem>();
        // Makes sure that a board is among the goods.
        Assert.Contains(goods, static one => one.Model!.ProductType == ProductTypes.CollectibleBases);
        // The type decides the picture: none means an avatar, CollectibleBases a board,
        // Collectibles a totem. An avatar must give (true, false, false), and an item of another
        // type shows none of the three.
        Assert.All(goods, static one => Assert.Equal(
            (one.Model!.ProductType is null, one.Model.ProductType == ProductTypes.CollectibleBases, one.Model.ProductType == ProductTypes.Collectibles),
            (shows<AvatarImageRenderer>(one), shows<BoardPicture>(one), shows<TotemImage>(one))));

        static bool shows<T>(StallItem item)
            where T : Component => item.Object.GetComponentInChildren<T>().Exists();
    }

    /// <summary>
    /// Turning away cuts the animation of a bought look short. It must be found finished
    /// afterwards, not half faded or out of place.
    /// </summary>
    [Fact]
    public void BoughtLook_LiesWhole_ForWhoeverTurnsToOtherGoodsMeanwhile()
    {
        game.Input.Click(game.Find<Toggle>("toLooks"));
        game.Settle();
        var products = Finder.FindOrThrow<ProductProvider>();
        var look = game.All<StallItem>("Looks")
            .First(one => one.Model!.GetPrice(CurrencyTypes.VantrelBux) is not null && !products.ProductPurchased(one.Model.ArchetypeID));
        var lying = look.Object.GetComponentInChildren<Group>()!;
        Finder.FindOrThrow<ConfirmPurchaseDialog>().Activate(look.Model!.Composition!);
        game.Settle();
        game.Input.GoTo(game.Find<Button>("gold"));
        // Pressed on the device itself, frame by frame, so that the animation can be caught
        // midway.
        game.Host.Devices.Press(Key.Return);
        game.RunFrame();
        game.Host.Devices.Release(Key.Return);
        // Between 0 and 1 the item is fading, which is the moment at which the player turns away.
        game.WaitForThreads(() => lying.Opacity is > 0 and < 1, 0.03);
        game.Find<Toggle>("toPacks").IsOn = true;
        game.Settle();
        game.Input.Click(game.Find<Toggle>("toLooks"));
        game.Settle();
        Assert.Equal((1, Vector2.Zero), (lying.Opacity, ((RectTransform)lying.Transform).AnchoredPosition));
    }

    /// <summary>Whatever the line does between the press and the answer, they pay once for one pack, or not at all.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void Purchase_WhoseLineIsCut_IsPaidWithItsGoodsOrNotAtAll(int framesLater)
    {
        var pack = chosen.ArchetypeID;
        var purchase = new PurchaseProduct(pack, nameof(CurrencyTypes.VantrelBux));
        CommandUtil.Execute(purchase);
        game.RunFrames(framesLater);
        Assert.Single(game.Server.Sessions).Cut();
        // Both must have ended: the command with or without an error, and the transaction that
        // keeps other purchases out.
        game.WaitForThreads(() => purchase.Completed && !Finder.FindOrThrow<TransactionMutex>().TransactionInProgress(TransactionType.PurchaseProduct), 0.03);
        game.Settle();
        // The error decides which pair is right. Without one, 1,000 gold is gone and a third pack
        // is there, and with one, gold and packs are as before. A mixed pair such as 11,450 and 2
        // fails.
        Assert.Equal(purchase.Error is null ? (11_450, 3) : (12_450, 2), (balance(CurrencyTypes.VantrelBux), Collection.Find().GetTotalCount(pack)));
    }

    /// <summary>By keys alone, and each time at another moment.</summary>
    [Fact]
    public void TenLooks_WhoseLineIsCut_AreEachPaidOnceOrNotOwned()
    {
        // With 12,450 of their own this makes 42,450, so that gold isn't what stops one of the ten
        // purchases.
        game.Server.Give(game.Server.Sessions[0].Username!, "gold", 30_000);
        game.WaitForThreads(() => balance(CurrencyTypes.VantrelBux) == 42_450, 0.03);
        var (products, collection, paid) = (Finder.FindOrThrow<ProductProvider>(), Collection.Find(), 0f);
        ProductData[] looks =
        [
            .. products.All.Where(one => one.ProductType is null or ProductTypes.Sleeve or ProductTypes.CollectibleBases
                && one.GetPrice(CurrencyTypes.VantrelBux) is not null
                && !products.ProductPurchased(one.ArchetypeID)).Take(10),
        ];
        // Take would return fewer without complaint, and the test would then cut the line at fewer
        // moments.
        Assert.Equal(10, looks.Length);

        foreach (var (i, look) in looks.Index())
        {
            Finder.FindOrThrow<ConfirmPurchaseDialog>().Activate(look.Composition!);
            game.Settle();
            var price = look.GetPrice(CurrencyTypes.VantrelBux)!.Price;
            game.Input.GoTo(game.Find<Button>("gold"));
            game.RunFrames(31);
            game.Host.Devices.Press(Key.Return);
            game.RunFrame();
            game.Host.Devices.Release(Key.Return);
            Assert.True(isBuying());
            // The round number is the delay: the first line is cut at once, the tenth after 9
            // frames.
            game.RunFrames(i);
            // Expects exactly one session, so the client must have signed in again since the round
            // before.
            Assert.Single(game.Server.Sessions).Cut();
            game.WaitForThreads(() => !isBuying(), 0.03);
            game.Settle();
            // A look that is owned once adds its price, one that isn't adds 0. Gold taken without
            // the look, or taken twice, makes the balance differ.
            paid += collection.GetTotalCount(look.ArchetypeID) * price;
            Assert.Equal(42_450 - paid, balance(CurrencyTypes.VantrelBux));
        }

        // If every purchase had failed, the sums above would agree as well, so at least one has to
        // have gone through.
        Assert.True(paid > 0);

        // Either sign is enough: the transaction that is held, or a BuyProduct command that still
        // runs.
        static bool isBuying() => Finder.FindOrThrow<TransactionMutex>().TransactionInProgress(TransactionType.PurchaseProduct)
            || CommandRegistry.GetRunningCommands().OfType<BuyProduct>().Any();
    }

    private static int balance(CurrencyTypes currency) => WalletProvider.Find().Get(currency).GetValue();

    /// <summary>All its cards can be seen, and another one waits.</summary>
    private void openFirstPack()
    {
        click("Open");
        waitFor(VtrScenes.PackOpening);
        open();
        game.Input.Press(Key.Space);
        game.WaitForThreads(() => game.Find<GainedCards>().ActiveAndEnabled, 0.03);
        game.Settle();
    }

    /// <summary>
    /// Asks the server and not the client, since its notification is what would greet the player at
    /// the next sign-in.
    /// </summary>
    private bool isLeftToSee() => game.Server.NotificationsOf(game.Server.Sessions[0].Username!)
        .Any(static one => one.Contains("packopening.unseen", StringComparison.Ordinal));

    /// <summary>
    /// Tears the pack with Space and returns its best card, which still lies face down.
    /// </summary>
    private BestCard open()
    {
        game.Input.Press(Key.Space);
        return waitForBest();
    }

    /// <summary>One press opens it.</summary>
    private BestCard openNext()
    {
        click("OpenNext");
        return waitForBest();
    }

    private BestCard waitForBest()
    {
        var best = game.Find<OpenPacksController>().Object.GetComponentInChildren<BestCard>(includeInactive: true)!;
        // A card can be face down while it rises. Waiting for both makes sure that the next press
        // turns it over and doesn't merely hurry it.
        game.WaitForThreads(() => best.IsFaceDown && !best.IsRising, 0.03);
        return best;
    }

    private void click(string name) => game.Input.Click(game.Find<Button>(name));

    /// <summary>
    /// Waits for the scene to be the current one, then lets it settle, so that its buttons can be
    /// clicked right after.
    /// </summary>
    private void waitFor(VtrScenes scene)
    {
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, 0.03);
        game.Settle();
    }
}
