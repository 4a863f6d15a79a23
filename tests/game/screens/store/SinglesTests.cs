/*
 * Trades single cards in a signed-in game, and compares what the client shows as pending with the
 * shards and copies that the server settles. A trade adds up purchases and sales in its pending
 * delta until the zoomed card is closed or turned. Selling all extras and buying what a deck lacks
 * go through prompts instead, which are refused if prices have changed since they were read. The
 * helpers open and close frame a trade, and askForMissingCards leaves the prompt of the deck
 * builder open for its caller. Balances are compared with a value read before the trade, or with
 * the fixed amounts of the market-day player.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.collection.zoom;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.prompts.offers;
using vantrel.server.economy.ledger;
using vantrel.store;
using vantrel.store.purchases;
using vantrel.store.singles;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;
using vrk.engine.drawing;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.tests.store;

/// <summary>A player who has signed in trades single cards.</summary>
public sealed class SinglesTests
{
    private const string newPrice = "The price has changed. Look at the new one first.";

    /// <summary>
    /// Reads the wallet anew at each use, so a test has to keep the value in a local before it
    /// trades.
    /// </summary>
    private static int shards => WalletProvider.Find().Get(CurrencyTypes.VantrelStones).GetValue();

    /// <summary>
    /// Nothing reaches the collection while the card is open, and a settled trade can't be settled
    /// a second time.
    /// </summary>
    [Fact]
    public void Copies_AreSettledOnce_WhenTheCardIsClosed()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.Collection));
        // With fewer than 3 copies, both purchases below stay within the 4 that a deck can have.
        var card = SetCards.In(1).First(card => card.GetAttribute(VantrelAttributes.Rarity).Value == Rarities.Common && count(card) < 3);
        var before = count(card);
        var trade = open(game, card);
        trade.Buy();
        trade.Buy();
        trade.Sell();
        // Two purchases and a sale leave a delta of 1. The balance already lacks the 40 shards of
        // that copy, 1,240 - 40 = 1,200, and the trade counts it, but the collection doesn't yet.
        Assert.Equal((1, 1_200, before + 1, before), (trade.PendingDelta, trade.Balance, trade.Count, count(card)));
        close(game);
        // Closing has settled the trade. If this second commit counted too, the player would get
        // another copy and have 1,160 shards.
        trade.Commit();
        game.WaitForThreads(() => count(card) == before + 1, 0.03);
        Assert.Equal(1_200, shards);

        // They can give back what they bought, and nothing that they never paid for.
        trade = open(game, card);
        // After the settlement this is a sale of its own, which brings 10 shards and not the 40
        // that were paid: 1,200 + 10 = 1,210.
        trade.Sell();
        Assert.False(trade.CanSell);
        close(game);
        game.WaitForThreads(() => count(card) == before, 0.03);
        Assert.Equal(1_210, shards);
    }

    /// <summary>Whoever reads that they would have to close it looks at the next card, and can't take back a sale at its price.</summary>
    [Fact]
    public void Copies_AreSettled_AsThePlayerReads_WhenTheyTurnToTheNextCard()
    {
        using var game = new SignedInGame("full-collection", nameof(VtrScenes.Collection));
        game.Input.Click(placeOfSelling(game));
        game.Settle();
        Assert.Contains("Settled when you leave this card", game.Texts());
        // The model is kept, as the renderer holds another one after the turn.
        var (before, trade) = (shards, game.Find<TradeRenderer>().Model!);
        trade.Sell();
        game.Find<ZoomedCardPromptBehaviour>().Turn(1);
        // Shards that rise without the card being closed show that the turn alone has settled the
        // sale.
        game.WaitForThreads(() => shards > before, 0.03);
        Assert.NotEqual(trade, game.Find<TradeRenderer>().Model);
    }

    /// <summary>
    /// A pending purchase remembers what it cost, so taking it back returns that amount, whatever
    /// the price is by then.
    /// </summary>
    [Fact]
    public void CopyThatIsTakenBack_CostsNothing_AlsoAtAnotherPrice()
    {
        // The test rewrites a price, so the server gets a copy of the content and the repository's
        // own stays as it is.
        var content = Directory.CreateTempSubdirectory("content-").FullName;

        try
        {
            FolderCopy.Make(Repository.Content, content, "*.txt");
            // Declared within the try block, the game is disposed before the finally block deletes
            // the folder that its server reads.
            using var game = new SignedInGame("market-day", nameof(VtrScenes.Collection), server: new() { ContentFolder = content });
            var card = SetCards.In(1).First(card => card.GetAttribute(VantrelAttributes.Rarity).Value == Rarities.Common && count(card) < 3);
            var (before, trade) = (shards, open(game, card));
            trade.Buy();

            var file = Path.Combine(content, "economy.txt");
            // A common card now costs 50 instead of 40. The server takes that up when it reads its
            // content again, and the trade once the client has heard of it.
            File.WriteAllText(file, File.ReadAllText(file).Replace("common 40", "common 50", StringComparison.Ordinal));
            game.Server.ReadContent();
            game.WaitForThreads(() => trade.BuyPrice == 50);
            trade.Sell();
            // The copy was pending at 40 and is taken back at 40. At the new price the balance
            // would end 10 above where it began.
            Assert.Equal((0, before), (trade.PendingDelta, trade.Balance));
        }
        finally
        {
            Directory.Delete(content, recursive: true);
        }
    }

    /// <summary>
    /// The warning follows the pending delta: it comes with the sale and goes when the copy is
    /// taken back, with nothing settled in between.
    /// </summary>
    [Fact]
    public void WhoeverSellsWhatADeckNeeds_ReadsWhichOne_BeforeItIsSettled()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.Collection));
        var product = Finder.FindOrThrow<ProductProvider>().ThemeDecks.First(static deck => deck.HasAnyPrice);
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new ConfirmPurchasePrompt(product.Composition!)));
        game.Settle();
        game.Input.Click(game.Find<Button>("gold"));
        // Waits for the deck as well as for the purchase, since the card is picked from the deck's
        // piles next.
        game.WaitForThreads(() => find() is not null && Finder.FindOrThrow<ProductProvider>().ProductPurchased(product.ArchetypeID), 0.03);
        game.Input.Press(Key.Escape);
        game.Settle();

        // The card must have a copy that can be traded, and exactly a playset must be owned, so
        // that a single sale already leaves too few.
        var bought = find()!.GetOne<DeckComponent>().Piles.SelectMany(static pile => pile.Value.Keys)
            .First(static card => Collection.Find().GetTradeableCount(card) > 0 && SetCards.CopiesOf(card) == SetCards.Playset);
        var warning = $"“{product.GetOne<NameLookup>().Name}” will lack this card";
        var trade = open(game, Archetypes.Find().All[bought]);
        Assert.DoesNotContain(warning, game.Texts());
        trade.Sell();
        game.RunFrames(2);
        Assert.Contains(warning, game.Texts());
        trade.Buy();
        game.RunFrames(2);
        Assert.DoesNotContain(warning, game.Texts());

        // Null until a deck with the product's name is there, which is what the wait above relies
        // on.
        DataComposition? find() => Decks.Find().All.Values.FirstOrDefault(deck => deck.GetOne<DeckNameData>().Name == product.GetOne<NameLookup>().Name);
    }

    /// <summary>Whoever presses where the card was wants to put it back, however late. Whoever goes to a price means that, as often as they press.</summary>
    [Fact]
    public void CardThatIsPressedAgain_IsPutBack_AndNotSold()
    {
        using var game = new SignedInGame("full-collection", nameof(VtrScenes.Collection));
        var place = placeOfSelling(game);
        game.Input.MoveMouse(place);
        var zoom = game.Find<ZoomedCardController>();
        // Five presses at one spot show the card and put it back in turn, although the price lies
        // there once the card is shown. The first pause of 90 frames stands for a late second
        // press. The fifth press leaves the card open for the sales below.
        Assert.Equal("+-+-+", string.Concat(((int[])[90, 10, 10, 10, 10]).Select(press)));

        // Moving the mouse away from where the card was pressed is what makes the next presses
        // count for the price.
        game.Host.Devices.MoveMouse(place + new Vector2(60, 0));
        game.RunFrame();
        press(3);
        press(3);
        // Two presses with 3 frames between them are two sales, and the card stays open.
        Assert.Equal(-2, game.Find<TradeRenderer>().Model!.PendingDelta);

        string press(int pause)
        {
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrame();
            game.Host.Devices.Release(PointerButton.Left);
            game.RunFrames(pause);
            return zoom.IsShowing ? "+" : "-";
        }
    }

    /// <summary>A finger points nowhere once it was lifted.</summary>
    [Fact]
    public void CardThatIsTouchedAgain_IsPutBack()
    {
        using var game = new SignedInGame("full-collection", nameof(VtrScenes.Collection));
        var place = placeOfSelling(game);
        game.Input.Touch(place);
        game.RunFrames(15);
        Assert.True(game.Find<ZoomedCardController>().IsShowing);
        // The second touch lands on the price too. It has to put the card back, without any
        // pointer movement to go by.
        game.Input.Touch(place);
        game.RunFrames(15);
        Assert.False(game.Find<ZoomedCardController>().IsShowing);
    }

    /// <summary>Where a price stands once a card is shown.</summary>
    private static Vector2 placeOfSelling(SignedInGame game)
    {
        // Any card will do, as just the position is wanted. It is closed with nothing pending, so
        // the visit trades nothing.
        open(game, SetCards.In(1)[0]);
        var place = game.Input.PointOf(game.Find<Button>("Sell"));
        close(game);
        return place;
    }

    /// <summary>The button is grey then on which the player is: another press does nothing, and the way back lies beside it.</summary>
    [Fact]
    public void Keys_StayWithTheCopies_WhenThereIsNothingMoreToGet()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.Collection));
        var card = SetCards.In(1).First(static card => card.GetAttribute(VantrelAttributes.Rarity).Value == Rarities.Rare && count(card) == 0);
        var (before, trade) = (shards, open(game, card));
        // Two steps down reach the button that buys, and Return takes one copy, after which no
        // other can be bought.
        press(Key.DownArrow, Key.DownArrow, Key.Return);
        Assert.Equal((1, false), (trade.PendingDelta, trade.CanBuy));
        // Return on the grey button changes nothing. One step down from it is the button that
        // sells, and Return there takes the copy back. If the grey button lost the selection, the
        // step would start elsewhere.
        press(Key.Return, Key.DownArrow, Key.Return);
        Assert.Equal((0, before), (trade.PendingDelta, trade.Balance));

        void press(params Key[] keys)
        {
            foreach (var key in keys)
            {
                game.Input.Press(key);
                game.Settle();
            }
        }
    }

    /// <summary>Nobody pays for another copy who reads that they have enough.</summary>
    [Fact]
    public void PremiumCopies_AreAmongThoseThatADeckCanHave()
    {
        using var game = new SignedInGame("half-a-deck", nameof(VtrScenes.Collection));
        // CopiesOf counts premium copies too, count doesn't. Where they differ, the player has the
        // card as premium.
        var card = SetCards.In(1).Concat(SetCards.In(2)).Concat(SetCards.In(3)).First(static card => SetCards.CopiesOf(card.ArchetypeID) > count(card));
        open(game, card);
        // This player has three premium copies of it. With one plain copy, the text has to say 4.
        Assert.Contains($"You own {count(card) + 3}, a deck can have 4", game.Texts());
    }

    /// <summary>
    /// The sale brings the value that was shown before, and leaves a playset of each card.
    /// </summary>
    [Fact]
    public void Extras_AreSoldAtOnce_AndDecksLackNothing()
    {
        using var game = new SignedInGame("new-cards", nameof(VtrScenes.Collection));
        var extras = Finder.FindOrThrow<SellAllDataProvider>();
        // The extras are copied to an array, because the provider has none left to compare once
        // they are sold.
        var (before, value, cards) = (shards, extras.Value, extras.Extras.ToArray());
        Assert.NotEmpty(cards);
        game.Find<SellAllDataController>().Event_ShowPrompt();
        game.Settle();
        game.Find<SellAllButton>().Sell();
        game.WaitForThreads(() => !extras.AnyToSell, 0.03);
        Assert.Equal(before + value, shards);
        Assert.All(cards, extra => Assert.Equal(SetCards.Playset, count(extra.Card)));
    }

    /// <summary>
    /// The prompt was read at the old value. Once that has dropped, the press sells nothing and the
    /// player is told to look again.
    /// </summary>
    [Fact]
    public void Extras_AreKept_IfTheyBringLessThanThePlayerRead()
    {
        using var game = new SignedInGame("new-cards", nameof(VtrScenes.Collection));
        var (extras, before) = (Finder.FindOrThrow<SellAllDataProvider>(), shards);
        var value = extras.Value;
        game.Find<SellAllDataController>().Event_ShowPrompt();
        game.Settle();
        game.Server.Sessions[0].Tell("SinglesPrices", """{"buyPrices": {}, "sellPrices": {"Common": 1, "Uncommon": 1, "Rare": 1, "Legendary": 1}}""");
        // The press must come after the client has heard of the lower prices, or the sale would go
        // through at the value that was read.
        game.WaitForThreads(() => extras.Value < value);
        game.Find<SellAllButton>().Sell();
        game.Settle();
        Assert.Contains(game.All<Text>(), static text => text.Value == newPrice);
        Assert.Equal((before, true), (shards, extras.AnyToSell));
    }

    /// <summary>
    /// One press pays for all that the deck lacks: two copies each of two common cards at 40, so
    /// 160 shards.
    /// </summary>
    [Fact]
    public void CardsThatADeckLacks_AreBoughtAtOnce()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.DeckBuilder));
        var before = shards;
        var model = askForMissingCards(game);
        game.Input.Click(game.All<Text>().First(static text => text.Value == "Get them"));
        game.WaitForThreads(() => !model.HasUnownedCards, 0.03);
        Assert.Equal(before - (4 * 40), shards);
        game.Settle();
        Assert.False(game.Find<Button>("BuyAll").ActiveAndEnabled);
    }

    /// <summary>Until it answers, all looks as if nothing had been bought.</summary>
    [Fact]
    public void WhoeverBuysAgain_WhileTheServerThinks_PaysOnce()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.DeckBuilder));
        var (before, line) = (shards, Assert.Single(game.Server.Sessions).Misbehaviour);
        var model = askForMissingCards(game);
        // The server still gets the purchase, but its answer is held back until the line speaks
        // again.
        line.Silent = true;
        getThem();
        game.Input.Click(game.Find<Button>("BuyAll"));
        getThem();
        var card = SetCards.In(1).First(static card => card.GetAttribute(VantrelAttributes.Rarity).Value == Rarities.Common && count(card) == 0);
        // The trade is made without opening a card. It can't buy either while the other purchase
        // is unanswered, although the player has no copy of this card.
        var trade = new PendingCommerceData(card.ArchetypeID, card.GetOne<SingleCommerceData>());
        Assert.False(trade.CanBuy);

        line.Silent = false;
        game.WaitForThreads(() => !model.HasUnownedCards && trade.CanBuy, 0.03);
        // A last press, after the answer, finds nothing lacking and costs nothing. The sum stays
        // at 160 shards for three presses.
        getThem();
        Assert.Equal(before - (4 * 40), shards);

        void getThem()
        {
            game.Settle();
            game.Input.Click(game.All<Text>().First(static text => text.Value == "Get them"));
            game.Settle();
        }
    }

    /// <summary>
    /// The prompt is open when the common cards lose their price. The press is then refused, and
    /// neither shards nor deck change.
    /// </summary>
    [Fact]
    public void CardsThatADeckLacks_AreRefused_OnceTheyAreNoLongerSold()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.DeckBuilder));
        var before = shards;
        var model = askForMissingCards(game);
        game.Server.Sessions[0].Tell("SinglesPrices", """{"buyPrices": {"Rare": 800}, "sellPrices": {}}""");
        // Waits until the client knows no price for the first card of the set, so that the press
        // can't come too early.
        game.WaitForThreads(() => !Finder.FindOrThrow<SinglesPricingProvider>().Buying.Has(SetCards.In(1)[0]));
        game.Input.Click(game.All<Text>().First(static text => text.Value == "Get them"));
        game.Settle();
        Assert.Contains(game.All<Text>(), static text => text.Value == newPrice);
        Assert.Equal((before, true), (shards, model.HasUnownedCards));
    }

    /// <summary>They are exchanged instead, which costs nothing.</summary>
    [Fact]
    public void CopiesThatPlayersHaveAsPremium_AreNotSoldToThem()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.DeckBuilder));
        var model = Finder.FindOrThrow<DeckEditScene>().Model;
        var card = SetCards.In(1).First(static card => card.GetAttribute(VantrelAttributes.Rarity).Value == Rarities.Common && count(card) < 3);
        var premium = Assert.Single(Finder.FindOrThrow<ArchetypeFamilyUtil>().GetArchetypeFamilyPremiumSet(card.ArchetypeID));
        win(1);

        // The deck lacks one copy and one premium copy is there to exchange, so nothing is left to
        // buy.
        model.SetDeckCounts(new Dictionary<ArchetypeID, int> { [card.ArchetypeID] = count(card) + 1 });
        game.Settle();
        Assert.Equal((false, true), (game.Find<Button>("BuyAll").ActiveAndEnabled, game.Find<Button>("UsePremium").ActiveAndEnabled));

        // Now it lacks two. The premium copy covers one, and the other costs 40 shards instead of
        // 80 for both.
        model.SetDeckCounts(new Dictionary<ArchetypeID, int> { [card.ArchetypeID] = count(card) + 2 });
        game.Settle();
        game.Input.Click(game.Find<Button>("BuyAll"));
        game.Settle();
        Assert.Contains("Get all of them for 40 shards?", game.Texts());

        var trade = new PendingCommerceData(card.ArchetypeID, card.GetOne<SingleCommerceData>());
        Assert.True(trade.CanBuy);
        // With three more there are four premium copies, as many as a deck can have, so no plain
        // one is sold even to a player without any.
        win(3);
        Assert.False(trade.CanBuy);

        void win(int copies)
        {
            var before = SetCards.CopiesOf(card.ArchetypeID);
            var prize = new Copies(Guid.Parse($"{premium}"), copies, IsTradable: true);
            // The prize is entered in the server's ledger. The wait lasts until the client counts
            // it, as the checks that follow read the client.
            game.Server.Ledger.Enter(Assert.Single(game.Server.Sessions).Account!, $"{copies} copies", "Won", [prize]);
            game.WaitForThreads(() => SetCards.CopiesOf(card.ArchetypeID) == before + copies);
        }
    }

    /// <summary>Opens the question of a deck that lacks two copies each of two common cards.</summary>
    private static IDeckEditorModel askForMissingCards(SignedInGame game)
    {
        var model = Finder.FindOrThrow<DeckEditScene>().Model;
        // At most 2 copies are owned, so asking for two more stays within the 4 that a deck can
        // have.
        var wanted = SetCards.In(1).Where(card => card.GetAttribute(VantrelAttributes.Rarity).Value == Rarities.Common && count(card) < 3).Take(2).ToArray();
        model.SetDeckCounts(wanted.ToDictionary(static card => card.ArchetypeID, static card => count(card) + 2));
        game.Settle();
        Assert.True(model.HasUnownedCards);
        game.Input.Click(game.Find<Button>("BuyAll"));
        game.Settle();
        return model;
    }

    /// <summary>
    /// Counts this very card. Its premium copies have an ID of their own and aren't among them.
    /// </summary>
    private static int count(ArchetypeComponent card) => Collection.Find().GetTotalCount(card.ArchetypeID);

    /// <summary>
    /// Zooms in on the card and hands out its pending trade, which a test can go on using after the
    /// card is closed.
    /// </summary>
    private static PendingCommerceData open(SignedInGame game, ArchetypeComponent card)
    {
        game.Find<ZoomedCardController>().SetCard(card.Composition!);
        game.Settle();
        return game.Find<TradeRenderer>().Model!;
    }

    /// <summary>
    /// Dismissing settles what is pending. It takes some frames, so this runs until the card is
    /// gone before the next one is opened.
    /// </summary>
    private static void close(SignedInGame game)
    {
        game.Find<ZoomedCardPromptBehaviour>().Event_Dismiss();
        game.RunUntil(() => !game.Find<ZoomedCardController>().IsShowing);
        game.Settle();
    }
}
