/*
 * Follows players through the store of a signed-in game: trying a look on the table, being led to
 * a product, buying gems for something they couldn't afford, and seeing the parts that the server
 * lists. The tests give commands or press buttons, then wait on the confirm dialog, the wallet or
 * the current scene. Store schemas come either from the server on request or straight from the
 * test through DispatchOfflineMessage.
 */
using vantrel.navigation;
using vantrel.prompts;
using vantrel.store;
using vantrel.store.messages;
using vantrel.store.purchases;
using vantrel.store.stall;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.engine.ui;

namespace vantrel.tests.store;

public sealed class OffersTests
{
    [Fact]
    public void Look_StandsOnTheTable_BeforeItIsBought()
    {
        using var game = new SignedInGame("market-day", "Store");
        var (store, products) = (Finder.FindOrThrow<StoreProvider>(), Finder.FindOrThrow<ProductProvider>());
        var board = products.All.First(static product => product.ProductType == ProductTypes.CollectibleBases);
        store.SetInitialProduct(board.ArchetypeID);
        game.RunUntil(() => game.Texts().Contains("Try it on your table"));
        game.Settle();

        game.Input.Click(game.Find<Button>("OnTable"));
        arrive(VtrScenes.ProductPreviewer);
        // A ground may have no data or no archetype. It then yields null, which can't be taken for
        // the board.
        var shown = game.All<SubscriptionProvider>("Ground").Select(static ground => ground.Data?.TryGetOne<ArchetypeComponent>()?.ArchetypeID);
        Assert.Contains(board.ArchetypeID, shown);
        Assert.DoesNotContain("Try it on your table", game.Texts());

        // The way back leads to the same product.
        game.Input.Click(game.Find<Button>("Back"));
        arrive(VtrScenes.Store);
        // Chosen may still be null while the store is being built, so the condition stays false
        // until the dialog has a product.
        game.RunUntil(() => Finder.FindOrThrow<ConfirmPurchaseDialog>().Chosen?.GetOne<ProductData>().ArchetypeID == board.ArchetypeID);

        // Waits for the scene and then lets it come to rest, so that its buttons and texts can be
        // used right after.
        void arrive(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, elapsed: 0.01, what: $"{scene}");
            game.Settle();
        }
    }

    /// <summary>Such as the one that the player has just tried on the table.</summary>
    [Fact]
    public void ProductToWhichPlayersAreLed_StaysInSight_WhateverElseHappensInTheStore()
    {
        using var game = new SignedInGame("market-day", "Store");
        var store = Finder.FindOrThrow<StoreProvider>();
        var look = store.ProductsIn("Community", "")[0];
        CommandUtil.Execute(new GoToStore(GoToStore.ShopState.MainTotems, productID: look));
        game.RunUntil(() => Finder.FindOrThrow<ConfirmPurchaseDialog>().Chosen?.GetOne<ProductData>().ArchetypeID == look);
        SessionProvider.Find().WriteSimpleMessage("GetStoreSchema");
        // Noted before further frames run, so that the wait ends only when the requested schema
        // has replaced the present one.
        var version = store.Version;
        game.WaitForThreads(() => store.Version != version);
        game.Settle();
        // Single also demands that exactly one shelf is open, and it has to be the one with the
        // product.
        Assert.True(game.All<StallShelf>().Single(static shelf => shelf.Object.ActiveSelf).Has(look));
    }

    /// <summary>Where the server takes its time, they may have gone elsewhere.</summary>
    [Theory]
    [InlineData(false, VtrScenes.Collection)]
    [InlineData(true, VtrScenes.Profile)]
    public void WhoeverLackedGems_IsLedBack_UnlessTheyWentOn(bool goesOn, VtrScenes expected)
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        var gems = WalletProvider.Find().Get(CurrencyTypes.RealCurrency).GetValue();
        // One gem more than the player owns, the smallest lack that calls for the suggestion. The
        // transition is where the player is to be led once the gems are there.
        Finder.FindOrThrow<GoToExternalProductSuggestion>()
            .ShowExternalProductSuggestion(gems + 1, new SceneTransition(VtrScenes.Collection), VantrelModalScope.Session);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Take them"), HeadlessGame.FrameTime);
        game.Settle();
        // The server is closed to new connections before the session is cut, or the client could
        // be back at once. The purchase is then confirmed while the answer can't arrive, which
        // leaves time to go elsewhere.
        game.Server.SetReachable(false);
        Assert.Single(game.Server.Sessions).Cut();
        game.Input.Press(Key.Return);

        if (goesOn)
        {
            CommandUtil.Execute(new SceneTransition(VtrScenes.Profile));
            game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Profile, HeadlessGame.FrameTime);
        }

        game.Server.SetReachable(true);
        // More gems than before mean that the purchase has gone through after the connection came
        // back. Only then can the player be led back.
        game.WaitForThreads(() => WalletProvider.Find().Get(CurrencyTypes.RealCurrency).GetValue() > gems, HeadlessGame.FrameTime);
        // A late transition gets time to begin before the test waits for the end of any that runs.
        // Without these frames the scene could be checked too early and a wrong move be missed.
        game.RunFrames(30);
        game.WaitForThreads(static () => !Finder.FindOrThrow<TransitionMutex>().Transitioning, HeadlessGame.FrameTime);
        Assert.Equal(expected, VtrScenesUtil.GetCurrentVtrScene());
    }

    [Fact]
    public void StoreHasPartsAndOffers_AsTheServerSays()
    {
        using var game = new SignedInGame("market-day", "Store");
        var products = Finder.FindOrThrow<ProductProvider>();
        Assert.Contains("Community", game.Texts());

        // The ready-made deck of which least is missing costs least.
        var offer = Finder.FindOrThrow<AccountDrivenProducts>().FindOffer()!;
        // Prices are compared instead of products, so two decks that cost the same can't make the
        // test fail.
        Assert.Equal(products.ThemeDecks.Min(priceOf), priceOf(offer));

        // A schema with only the main part takes the place of the whole former one, so the
        // community part must vanish.
        SessionProvider.Find().DispatchOfflineMessage(new StoreSchema { Sections = [new() { Name = "Main" }] }, sanitize: false);
        game.Settle();
        Assert.DoesNotContain("Community", game.Texts());

        var look = products.All.First(static product => product.ProductType == ProductTypes.Sleeve).ArchetypeID;
        // Now the community part is back with a single product and no ready-made deck, so the
        // store has to lead to that product while FindOffer finds nothing.
        SessionProvider.Find().DispatchOfflineMessage(
            new StoreSchema
            {
                Sections = [new() { Name = "Main" }, new() { Name = "Community", Categories = [new() { Name = "CardBacks", Products = [look] }] }],
            }, sanitize: false);
        CommandUtil.Execute(new GoToStore(GoToStore.ShopState.CommunityCardBacks));
        // The dialog may not exist while the store is being rebuilt, so it is sought with TryFind,
        // which lets the wait go on instead of throwing.
        game.WaitForThreads(() => Finder.TryFind(out ConfirmPurchaseDialog? chosen) && chosen.Chosen?.GetOne<ProductData>().ArchetypeID == look, elapsed: 0.01);
        Assert.Contains("Community", game.Texts());
        Assert.Null(Finder.FindOrThrow<AccountDrivenProducts>().FindOffer());

        static float priceOf(ProductData product) => product.GetPrice(vantrel.store.wallet.CurrencyTypes.VantrelBux)!.Price;
    }
}
