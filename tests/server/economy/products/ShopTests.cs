/*
 * Checks the store, mostly by the messages that a signed-in client sends and hears, in the order
 * in which they come. The helper signIn makes the account and may ask for the products, and buy
 * sends a purchase without waiting for its answer, which each test reads itself. A purchase goes
 * through only at prices that the session has been told, so asking for them, or being refused
 * once, comes first. Balances, owned cards and decks are then read from the server to see that the
 * messages were true.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using CardDefinition = vantrel.server.cards.definitions.CardDefinition;

namespace vantrel.server.tests.economy.products;

public sealed class ShopTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    private Account Player => server.Accounts.Find("ann")!;

    /// <summary>
    /// The tests use this ID on other servers too, so it has to be the same on each of them.
    /// </summary>
    private Guid Pack => server.Cards.Set.Belongings.First(belonging => belonging.Kind == BelongingKind.Pack).ID;

    private Guid Portrait => server.Cards.Set.Belongings.First(belonging => belonging is { Kind: BelongingKind.Avatar, Price: not null }).ID;

    /// <summary>
    /// Single also fails if two decks have this name, so the tests can't pick the wrong one.
    /// </summary>
    private ThemeDeck Deck => server.Cards.Set.Decks.Single(deck => deck.Name == "Murky Water");

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task WhatIsBought_IsPaidOnce_AndOwned()
    {
        using var client = await signIn("market-day");
        var offered = await client.Expect("AvailableProducts");
        Assert.Equal([1320, 132], offered["priceMap"]![$"{Deck.ProductID}"]!["value"]!.AsArray().Select(price => (int)price!["value"]!));
        Assert.Equal($"{Pack}", (string?)offered["availableProducts"]![0]);
        await client.Expect("AllPurchasedDisplayProducts");

        // The same ID twice buys two packs. At 1,000 gold each, they take the account from 12,450
        // to 10,450.
        await buy(client, "PurchaseProducts", "VantrelBux", Pack, Pack);
        Assert.Equal(10_450, (int)(await client.Expect("CurrencyChanged"))["balances"]!["400390"]!);
        Assert.Equal(2, (await client.Expect("ProductsFulfilled"))["items"]!.AsArray().Count);
        await client.Expect("ProductsPurchased");

        // Whoever does something for others has points for it, which buy what nothing else does.
        var thanks = server.Cards.Set.Belongings.First(static one => one.Price is { Unit: PriceUnit.Points, Amount: <= 50 });
        await buy(client, "PurchaseAndOpenProducts", "VantrelXPoints", thanks.ID);
        Assert.Equal(50 - thanks.Price!.Value.Amount, (int)(await client.Expect("CurrencyChanged"))["balances"]!["400395"]!);
        // A thing that has been bought changes the offer, so the products and the store's layout
        // are told again before the answer to the purchase.
        await client.Expect("AvailableProducts");
        await client.Expect("AllPurchasedDisplayProducts");
        await client.Expect("StoreSchema");
        await client.Expect("ProductsOpened");

        // Nobody pays for cards that they have, and a deck is needed once.
        await buy(client, "PurchaseAndOpenProducts", "RealCurrency", Deck.ProductID);
        Assert.Equal(178, (int)(await client.Expect("CurrencyChanged"))["balances"]!["2012906479"]!);
        // The deck has to leave the products for sale, join those already bought and disappear
        // from the "Promo" category.
        Assert.DoesNotContain($"{Deck.ProductID}", (await client.Expect("AvailableProducts"))["availableProducts"]!.AsArray().Select(id => (string?)id));
        Assert.Contains($"{Deck.ProductID}", (await client.Expect("AllPurchasedDisplayProducts"))["displayProducts"]!.AsArray().Select(id => (string?)id));
        Assert.DoesNotContain($"{Deck.ProductID}", (await client.Expect("StoreSchema"))["sections"]![0]!["categories"]!
            .AsArray()
            .Single(one => (string?)one!["name"] == "Promo")!["products"]!
            .AsArray()
            .Select(id => (string?)id));
        var opened = await client.Expect("ProductsOpened");
        Assert.Equal((13, false), (opened["items"]!.AsArray().Count, (bool)opened["additionalData"]!["DecrementItemCount"]!));

        // It is among the player's decks now, ready to be played.
        var received = await client.Expect("DeckSaved");
        // Assert.All passes on an empty list, so it takes this line to show that the deck was
        // checked at all.
        Assert.NotEmpty(received["validationResults"]!.AsArray());
        Assert.All(received["validationResults"]!.AsArray(), static result => Assert.True((bool)result!["valid"]!));
        Assert.Contains((Guid)received["deckID"]!, PlayerDecks.Of(Player, server.Cards).Select(static deck => deck.DeckID));

        var owned = Ownership.Of(Player, server.Cards);
        // Two packs were there from the start and two were bought.
        Assert.Equal(4, owned[Pack].Nontradable);
        // The deck must be complete, but nobody gets beyond four copies of a card. Basic cards are
        // left out of the check.
        Assert.All(Deck.Cards.Where(pile => pile.Card.Rarity != Rarity.Basic), pile => Assert.InRange(owned[pile.Card.ID].Total, pile.Count, 4));

        // What somebody has bought they can sell.
        Assert.Equal(12, Deck.Cards.Sum(pile => owned.GetValueOrDefault(pile.Card.ID).Tradable));
        Assert.Empty(server.Complaints);
    }

    /// <summary>In a deck they are as good as plain ones.</summary>
    [Fact]
    public void PremiumCopies_ArePaidForNoSecondTime()
    {
        server.MakeAccount("ann", "secret", "market-day");
        // One premium copy of each card in the deck, whatever number the deck needs.
        Copies[] prizes = [.. Deck.Cards.Select(static pile => new Copies(CardDefinition.PremiumIDOf(pile.Card), 1, IsTradable: true))];
        server.Ledger.Enter(Player, "prizes", "Won", prizes);
        var offered = server.Shop.ProductsFor(Player).Single(one => one.ID == Deck.ProductID);
        // Without these copies the same kind of account is asked for 1,320 gold, so a price of at
        // most 1,000 shows that they were taken off.
        Assert.InRange(offered.Gold, 100, 1_000);
        // Enters the purchase as the shop describes it, without Shop.Sell. Together goes where the
        // ledger takes its callback, so it belongs to the same entry as the contents.
        server.Ledger.Enter(Player, "deck", "Bought", offered.Contents, offered.Together);
        // The last of the player's decks is taken to be the one just bought. It is playable only
        // if premium copies count as plain ones.
        Assert.True(DeckRules.Check(PlayerDecks.Of(Player, server.Cards)[^1], DeckFormat.Constructed, Player, server.Cards).Valid);
    }

    [Fact]
    public async Task Refusals_SayWhy_AndTakeNothing()
    {
        // No prices are asked for, so the first purchase is refused with "store.newprice". The
        // same purchase after it gets the real reason.
        using var client = await signIn("empty-purse", asks: false);

        // Nobody pays what they weren't told.
        Assert.Equal("store.newprice", await refusal("VantrelBux", Pack));
        // A pack costs 1,000 gold and the account has 90, so 910 are missing.
        Assert.Equal("store.needgold 910", await refusal("VantrelBux", Pack));
        Assert.Equal("store.needgems 100", await refusal("RealCurrency", Portrait));
        Assert.Equal("store.needpoints 60", await refusal("VantrelXPoints", server.Cards.Set.AvatarNamed("The Good Neighbor").ID));
        // One portrait is for sale, as the refusal for gems shows, but the same one twice is not.
        Assert.Equal("store.notforsale", await refusal("VantrelBux", Portrait, Portrait));
        Assert.Equal("store.notforsale", await refusal("VantrelBux", server.Cards.Set.Cards[0].ID));
        Assert.Equal("store.notforsale", await refusal("VantrelBux", server.Cards.Set.Decks.First(deck => deck.IsStarter).ProductID));
        Assert.Equal(90, Ledger.BalancesOf(Player)[Currency.Gold]);

        async Task<string?> refusal(string currency, params Guid[] products)
        {
            // Must be read before the purchase, because the purchase itself makes the server tell
            // the prices.
            var isTold = server.SessionOf("ann")!.ProductPrices.Last is not null;
            await buy(client, "PurchaseProducts", currency, products);

            // A client that hadn't been told the prices hears them before the refusal, and these
            // messages have to be read to get to it.
            if (!isTold)
            {
                await client.Expect("AvailableProducts");
                await client.Expect("AllPurchasedDisplayProducts");
            }

            var error = (await client.Expect("ProductPurchaseFailure"))["error"]!;
            // Gives "store.needgold 910" if a number is missing, or just "store.newprice" if there
            // is none, where TrimEnd takes away the space left over.
            return $"{error["id"]} {error["textVars"]?["numberMap"]?["[missing]"]}".TrimEnd();
        }
    }

    /// <summary>Their purchase goes through as they come, and the answer to it goes where they were.</summary>
    [Fact]
    public async Task WhoeverSignsInElsewhere_HearsWhatTheyHaveJustBought()
    {
        using var client = await signIn("market-day");
        await client.HearOf("AvailableProducts");
        // Has to be fetched before the second sign-in, since the name leads to the newer session
        // afterwards. Waiting for the products above makes sure that this session has been told
        // the prices.
        var before = server.SessionOf("ann")!;
        using var next = await RawClient.SignIn(server, "ann");
        // Null means that the purchase wasn't refused. The answer to it is dropped here, so the
        // new client can only learn of the pack through the news of its collection.
        Assert.Null(server.Shop.Sell(before, Player, "VantrelBux", [Pack], opens: false, static (_, _) => { }));
        Assert.Equal($"{Pack}", (string?)Assert.Single((await next.HearOf("ItemsAddedToCollection"))["items"]!.AsArray())!["archetypeID"]);
    }

    /// <summary>Whatever their client allows.</summary>
    [Theory]
    [InlineData("new-player", false)]
    [InlineData("just-introduced", true)]
    public async Task Totems_AreSold_OnceAllLampsBurn(string situation, bool isSold)
    {
        // Needs a setting that the shared server doesn't have, so the test starts its own.
        using var other = LocalServer.Start(new() { IntroducesPlayers = true });
        other.MakeAccount("ann", "secret", situation);
        // Enough gold for a totem, so that a refusal can't be for lack of money.
        other.Give("ann", "gold", 10_000);
        using var client = await RawClient.SignIn(other, "ann");
        await client.Send("GetAvailableProducts");
        var totem = other.Cards.Set.Belongings.First(static one => one is { Kind: BelongingKind.Totem, Price: not null }).ID;

        await buy(client, "PurchaseProducts", "VantrelBux", totem);

        if (!isSold)
        {
            Assert.Equal("store.totemlocked", (string?)(await client.HearOf("ProductPurchaseFailure"))["error"]!["id"]);
            // Shows that the refusal was about the totem only, and gives the wait below its
            // "ProductsPurchased" in this case, too.
            await buy(client, "PurchaseProducts", "VantrelBux", Pack);
        }

        await client.HearOf("ProductsPurchased");
        Assert.Equal(isSold, Ownership.Of(other.Accounts.Find("ann")!, other.Cards).ContainsKey(totem));
    }

    /// <summary>A purchase may be on its way while the news are, too.</summary>
    [Fact]
    public async Task PriceThatRises_IsPaidByWhoeverHasHeardOfIt()
    {
        // The test rewrites a content file, so it works on a copy. The copy is declared before the
        // server and is therefore disposed of after it.
        using var content = new ContentCopy();
        using var other = LocalServer.Start(content.Settings);
        other.MakeAccount("ann", "secret", "market-day");
        using var client = await RawClient.SignIn(other, "ann");
        await client.Send("GetAvailableProducts");
        await client.Expect("AvailableProducts");
        await client.Expect("AllPurchasedDisplayProducts");
        // The deck's price follows from those of its cards, so dearer rares make the deck dearer.
        content.Replace("economy.txt", "rare 800", "rare 1600");
        other.ReadContent();

        // Sent before the client has read any of the news, at a price that no longer holds.
        await buy(client, "PurchaseProducts", "RealCurrency", Deck.ProductID);
        // The products come twice: with the new content, and again just before the refusal, as for
        // anyone who pays a price they weren't told.
        await news("ContentDataNotify", "SinglesPrices", "AvailableProducts", "AllPurchasedDisplayProducts", "StoreSchema", "AvailableProducts", "AllPurchasedDisplayProducts");
        Assert.Equal("store.newprice", (string?)(await client.Expect("ProductPurchaseFailure"))["error"]!["id"]);
        await buy(client, "PurchaseProducts", "RealCurrency", Deck.ProductID);
        await client.Expect("CurrencyChanged");

        async Task news(params string[] names)
        {
            foreach (var name in names)
            {
                await client.Expect(name);
            }
        }
    }

    private static Task<uint> buy(RawClient client, string message, string currency, params Guid[] products) => client.Send(
        message, new JsonObject { ["purchaseType"] = currency, ["productIDs"] = new JsonArray([.. products.Select(id => JsonValue.Create($"{id}"))]) });

    /// <summary>
    /// The caller disposes of the client. With asks, the answers "AvailableProducts" and
    /// "AllPurchasedDisplayProducts" are still to come, and the caller has to read them first.
    /// </summary>
    private async Task<RawClient> signIn(string situation, bool asks = true)
    {
        server.MakeAccount("ann", "secret", situation);
        var client = await RawClient.SignIn(server, "ann");

        if (asks)
        {
            await client.Send("GetAvailableProducts");
        }

        return client;
    }
}
