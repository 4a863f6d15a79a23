/*
 * Checks the trade in single cards for shards, through a client's messages and the balances behind
 * them. Most tests begin with signIn, which makes an account with 1,240 shards and has the client
 * hear the prices, and then send a purchase or a sale with trade. They read the answers in the
 * order in which they come and compare shards and copies with what the prices call for: a rare
 * card costs 800 and brings 200. One test changes the content on a server of its own to see that
 * old prices aren't charged.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using CardDefinition = vantrel.server.cards.definitions.CardDefinition;

namespace vantrel.server.tests.economy.singles;

public sealed class SinglesTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    private Account Player => server.Accounts.Find("ann")!;

    /// <summary>
    /// Picks the first rare card each time, so repeated uses within a test mean the same card.
    /// </summary>
    private Card Rare => server.Cards.Set.Cards.First(card => card.Rarity == Rarity.Rare);

    private int Shards => Ledger.BalancesOf(Player)[Currency.Shards];

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task Card_IsBoughtForShards_AndSoldForLess()
    {
        using var client = await signIn();
        var before = Ownership.Of(Player, server.Cards).GetValueOrDefault(Rare.ID);
        await trade(client, "PurchaseArchetypes", (Rare.ID, 1));
        // 1,240 - 800 = 440, which is too little for a second one: 800 - 440 = 360 are missing.
        Assert.Equal(440, (int)(await client.Expect("CurrencyChanged"))["balances"]!["400391"]!);
        Assert.Equal($"{Rare.ID}", (string?)(await client.Expect("ItemsAddedToCollection"))["items"]![0]!["archetypeID"]);
        await client.Expect("ArchetypesPurchased");

        await trade(client, "PurchaseArchetypes", (Rare.ID, 1));
        var error = (await client.Expect("ArchetypesPurchaseFailure"))["error"]!;
        Assert.Equal(("store.needshards", 360), ((string?)error["id"], (int)error["textVars"]!["numberMap"]!["[missing]"]!));

        await trade(client, "SellArchetypes", (Rare.ID, 1));
        await client.Expect("CurrencyChanged");
        Assert.Single((await client.Expect("ItemsRemovedFromCollection"))["items"]!.AsArray());
        await client.Expect("ArchetypesSold");
        // 440 + 200 = 640. The copies must be back to what they were before, tradable and
        // nontradable alike, so the sale took the bought copy and none of the others.
        Assert.Equal((640, before), (Shards, Ownership.Of(Player, server.Cards).GetValueOrDefault(Rare.ID)));
        Assert.Empty(server.Complaints);
    }

    /// <summary>Packs have some.</summary>
    [Fact]
    public async Task PremiumCard_IsSoldLikeAPlainOne_ButNotBought()
    {
        using var client = await signIn();
        var premium = CardDefinition.PremiumIDOf(Rare);
        // Premium cards can't be bought, so the ledger hands one over. The news of it has to be
        // read before the answers to the sale.
        server.Ledger.Enter(Player, "a pack", "Opened a pack", [new Copies(premium, 1, IsTradable: true)]);
        await client.Expect("ItemsAddedToCollection");

        await trade(client, "SellArchetypes", (premium, 1));
        await client.Expect("CurrencyChanged");
        await client.Expect("ItemsRemovedFromCollection");
        await client.Expect("ArchetypesSold");
        // 1,240 + 200, the same as for a plain rare card.
        Assert.Equal(1_440, Shards);

        await trade(client, "PurchaseArchetypes", (premium, 1));
        Assert.Equal("store.notforsale", (string?)(await client.Expect("ArchetypesPurchaseFailure"))["error"]!["id"]);
    }

    /// <summary>Also not while the news are still on their way.</summary>
    [Fact]
    public async Task NobodyPays_AnotherPriceThanTheySee()
    {
        using var content = new ContentCopy();
        using var other = LocalServer.Start(content.Settings);
        other.MakeAccount("ann", "secret", "market-day");
        using var client = await RawClient.SignIn(other, "ann");
        await client.Send("RequestSinglesPrices");
        await client.Expect("SinglesPrices");
        content.Replace("economy.txt", "rare 800", "rare 900");
        // The server has the new price from here on, while the client has only been told 800.
        other.ReadContent();
        await client.Expect("ContentDataNotify");

        // Refused although the account could pay 900. The client hears the new price before the
        // refusal, so the same purchase goes through next: 1,240 - 900 = 340.
        await trade(client, "PurchaseArchetypes", (Rare.ID, 1));
        Assert.Equal(900, (int)(await client.Expect("SinglesPrices"))["buyPrices"]!["Rare"]!);
        Assert.Equal("store.newprice", (string?)(await client.Expect("ArchetypesPurchaseFailure"))["error"]!["id"]);

        await trade(client, "PurchaseArchetypes", (Rare.ID, 1));
        Assert.Equal(340, (int)(await client.Expect("CurrencyChanged"))["balances"]!["400391"]!);
    }

    /// <summary>Nobody sells what they don't have or never paid for, and no number of cards turns a price around.</summary>
    [Theory]
    [InlineData("SellArchetypes", 1)]
    [InlineData("SellArchetypes", 0)]
    [InlineData("SellArchetypes", -1)]
    [InlineData("SellArchetypes", int.MaxValue)]
    [InlineData("PurchaseArchetypes", 0)]
    [InlineData("PurchaseArchetypes", -1)]
    [InlineData("PurchaseArchetypes", int.MaxValue)]
    public async Task NonsensicalTrade_IsRefused(string message, int count)
    {
        using var client = await signIn();
        // The player has this common card from a starter deck, so selling even one copy must fail
        // for the reason that it was never paid for, not because it is missing.
        var starter = server.Cards.Set.Decks.First(deck => deck.IsStarter).Cards.First(pile => pile.Card.Rarity == Rarity.Common).Card;
        // A count of -1 would turn a price into a gain, and int.MaxValue times any price above 1
        // no longer fits an int. Neither may reach the balance.
        await trade(client, message, (starter.ID, count));
        await client.Expect(message == "SellArchetypes" ? "ArchetypesSellFailure" : "ArchetypesPurchaseFailure");
        Assert.Equal(1_240, Shards);
    }

    /// <summary>
    /// Sends the counts as an object with card IDs for names, so a trade has one count for each
    /// card. It doesn't wait for the answer.
    /// </summary>
    private static Task<uint> trade(RawClient client, string message, params (Guid Card, int Count)[] cards) => client.Send(
        message, new JsonObject { ["archetypes"] = new JsonObject(cards.Select(card => KeyValuePair.Create($"{card.Card}", (JsonNode?)card.Count))) });

    private async Task<RawClient> signIn()
    {
        server.MakeAccount("ann", "secret", "market-day");
        var client = await RawClient.SignIn(server, "ann");
        // Asks for the prices and reads them, so that the trades that follow are made at prices
        // the client knows and the next message heard belongs to the test.
        await client.Send("RequestSinglesPrices");
        await client.Expect("SinglesPrices");
        return client;
    }
}
