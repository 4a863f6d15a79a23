using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.matches.records;

namespace vantrel.server.tests.decks;

public sealed class DeckFormatTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    public DeckFormatTests() => server.MakeAccount("ann", "secret", "returning-player");

    public void Dispose() => server.Dispose();

    /// <summary>Nobody owns four of the drakes. The hero is a unit of fire.</summary>
    [Theory]
    [InlineData("draft", "18x1.1,22x2.5,5x1.7", "")]
    [InlineData("draft", "18x1.1,26x1.7", "MinSize")]
    [InlineData("draft", "12x1.1,33x1.7", "MinimumRatio")]
    [InlineData("constructed", "18x1.1,27x2.5", "MinSize, MaxDuplicates, UnownedCards")]
    [InlineData("sealed", "30x1.1,45x2.5", "")]
    [InlineData("hero", "60x1.1,1x1.7,14x1.2", "MinimumNotRatio")]
    [InlineData("hero", "60x1.1,2x1.7,13x1.2", "MinimumNotRatio, MaxDuplicates")]
    [InlineData("hero", "74x1.2,1x1.10", "MinimumNotRatio, MutuallyExclusiveCards")]
    [InlineData("hero", "75x1.2", "MinimumNotRatio, MustContain")]
    public void EachFormat_HasItsOwnLimits(string format, string deck, string faults)
    {
        var cards = server.Cards;
        var pile = PlayerSetup.Parse(deck, cards.Set).Deck.Select(card => card.Card.ID).ToArray();
        var rules = format switch
        {
            "draft" => DeckFormat.Draft,
            "sealed" => DeckFormat.Constructed.OfPool(),
            "hero" => DeckFormat.HeroLeague.Of(cards.Set[new CardNumber(1, 10)].ID),
            _ => DeckFormat.Constructed,
        };
        var result = DeckRules.Check(new SerializableDeck(Guid.Empty, "", [], new() { ["GeneralPile"] = pile }), rules, server.Accounts.Find("ann")!, cards);
        Assert.Equal(faults, string.Join(", ", result.Results.Select(fault => fault.FailureType)));
    }

    [Fact]
    public async Task FirstHand_IsDealtAsInAMatch()
    {
        using var client = await RawClient.SignIn(server, "ann");
        var cards = server.Cards.Set.Decks.First(deck => deck.IsStarter).Cards.SelectMany(pile => Enumerable.Repeat(pile.Card.ID, pile.Count)).ToArray();

        foreach (var (isRedraw, redrawn) in new[] { (false, 0), (true, 1), (true, 2), (false, 0) })
        {
            await ask(cards, isRedraw);
            var hand = await client.Expect("SampleHand");
            Assert.Equal((7, redrawn), (hand["archetypes"]!.AsArray().Count, (int)hand["redrawnHands"]!));
            Assert.All(hand["archetypes"]!.AsArray(), card => Assert.Contains(Guid.Parse((string)card!), cards));
        }

        await ask(cards[..6], isRedraw: false);
        await ask([.. cards, Guid.NewGuid()], isRedraw: false);
        await ask(cards, isRedraw: true);
        Assert.Equal(1, (int)(await client.Expect("SampleHand"))["redrawnHands"]!);
        Assert.Equal(2, server.Complaints.Count);

        Task ask(Guid[] pile, bool isRedraw) => client.Send("GetSampleHand", new JsonObject
        {
            ["deck"] = new JsonObject
            {
                ["deckID"] = Guid.Empty.ToString(), ["deckName"] = "", ["attributes"] = new JsonArray(),
                ["piles"] = new JsonObject { ["GeneralPile"] = new JsonArray([.. pile.Select(card => (JsonNode)card.ToString())]) },
            },
            ["isRedraw"] = isRedraw,
        });
    }
}
