/*
 * Checks which deck PlayerDecks.AnyOf picks for a player who hasn't chosen one. Each test makes
 * the account "ann" on its own LocalServer, empties decks through PlayerDecks.Change and looks at
 * the pick. A deck without piles must be passed over, and the deck played last goes before the
 * others.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.wire;

namespace vantrel.server.tests.decks;

/// <summary>With which deck players come to a match that doesn't wait until they choose.</summary>
public sealed class PlayerDecksTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    private Account Player => server.Accounts.Find("ann")!;

    public void Dispose() => server.Dispose();

    /// <summary>A match without cards can't even begin.</summary>
    [Fact]
    public void WhoeverHasNotBuiltTheirFirstDeck_PlaysWithTheNext()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        // Change hands back what the callback returns, here the ID of the second deck, while the
        // first loses its cards.
        var next = PlayerDecks.Change(Player, server.Cards, static decks =>
        {
            decks[0] = decks[0] with { Piles = [] };
            return decks[1].DeckID;
        });
        Assert.Equal(next, PlayerDecks.AnyOf(Player, server.Cards).DeckID);
    }

    [Fact]
    public async Task Players_PlayWithTheDeckThatTheyHadLast_AsLongAsTheyCan()
    {
        using var ann = await Playing.Join(server, "ann", 1);
        var decks = PlayerDecks.Of(Player, server.Cards);
        await ann.Say(
            "RequestQueueMatch",
            ("deck", JsonNode.Parse(Json.Write(decks[2]))), ("queueName", "VantrelOneVsOne"), ("clientOptions", new JsonObject()));
        await ann.HearOf("MatchFound");
        await ann.Win(turn: 1);
        Assert.Equal(decks[2].DeckID, PlayerDecks.AnyOf(Player, server.Cards).DeckID);

        // Once the deck played last is empty, the choice falls back to the first one.
        PlayerDecks.Change(Player, server.Cards, all => all[2] = all[2] with { Piles = [] });
        Assert.Equal(decks[0].DeckID, PlayerDecks.AnyOf(Player, server.Cards).DeckID);
    }
}
