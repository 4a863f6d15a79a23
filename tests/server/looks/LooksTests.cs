/*
 * Checks which totems, card backs and boards players may choose and which of them are seen in a
 * match. The choices go through a signed-in client, because the answer to the message is what
 * counts there. What is seen is mostly read from Participants.PersonOf, which brings together the
 * account's attributes and the looks of a deck, if one is given. Belongings are named in the tests
 * and turned into IDs by idOf, and each test makes the account ann itself, in the situation it
 * needs.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.looks;
using vantrel.server.matches;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.happenings;
using vantrel.server.matches.live;
using vantrel.server.matches.messages;
using vantrel.server.matches.telling;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.tests.looks;

public sealed class LooksTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { AsksForLooks = true });

    private Account Player => server.Accounts.Find("ann")!;

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task NewPlayer_GetsOneTotem_WhateverIsAsked()
    {
        server.MakeAccount("ann", "secret", "new-player");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("VantrelRequestFreeTotemChoices");
        Assert.Equal(5, (await client.Expect("VantrelFreeTotemChoices"))["choices"]!.AsArray().Count);

        await choose("Three Owls Agreeing");
        await client.Expect("ItemsAddedToCollection");
        await client.Expect("AccountPropertiesUpdated");
        await choose("Loud Neighbors");
        // The test expects no answer to the second choice, so it asks for something that has one
        // and waits for that before looking at the collection.
        await client.Send("VantrelRequestFreeTotemChoices");
        await client.Expect("VantrelFreeTotemChoices");

        var owned = Ownership.Of(Player, server.Cards);
        // The account has to end with exactly one totem, which is neither of the two that were
        // asked for, and that one must also be in use.
        Assert.Equal(
            "The Weather Council", Assert.Single(server.Cards.Set.Belongings, one => one.Kind == BelongingKind.Totem && owned.ContainsKey(one.ID)).Name);
        Assert.Equal(idOf("The Weather Council"), Player.Read<Guid>(AccountAttributes.Totem));

        Task<uint> choose(string totem) => client.Send("VantrelFreeTotemSelection", new JsonObject { ["choice"] = $"{idOf(totem)}" });
    }

    [Fact]
    public async Task PlayersLook_OnlyAsTheyMay()
    {
        using var client = await signIn("returning-player");
        Assert.Equal("failed", await select("SelectTotem", "archetypeID", "Frogs All the Way"));
        // A board is no totem, so its ID is refused here, although the same board is accepted as a
        // playmat at the end.
        Assert.Equal("failed", await select("SelectTotem", "archetypeID", "The Old Table"));
        Assert.Equal("failed", await select("SelectCardBack", "archetypeID", "Hourglass, Hurried"));
        // A choice of boards fails as a whole if it is empty, names a board twice or contains one
        // that may not be chosen. The Old Table alone is accepted below, so in the last of these
        // it is Low Tide that spoils the choice.
        Assert.Equal("failed", await select("SelectPlaymatSkins", "playmatSkinIDs"));
        Assert.Equal("failed", await select("SelectPlaymatSkins", "playmatSkinIDs", "The Old Table", "The Old Table"));
        Assert.Equal("failed", await select("SelectPlaymatSkins", "playmatSkinIDs", "The Old Table", "Low Tide"));
        Assert.Equal("taken", await select("SelectCardBack", "archetypeID", "Nightfall"));
        Assert.Equal("taken", await select("SelectPlaymatSkins", "playmatSkinIDs", "The Old Table"));

        async Task<string> select(string message, string member, params string[] names)
        {
            JsonNode?[] ids = [.. names.Select(name => JsonValue.Create($"{idOf(name)}"))];
            // Totems and card backs are sent as a single ID, boards as an array, even if there is
            // only one or none.
            await client.Send(message, new JsonObject { [member] = member == "archetypeID" ? ids[0] : new JsonArray(ids) });

            // Other messages may come before the verdict and are passed over. Only one of the two
            // verdicts ends the loop.
            for (var (name, _) = await client.Hear(); ; (name, _) = await client.Hear())
            {
                switch (name)
                {
                    case "SelectCosmeticSucceeded":
                        return "taken";
                    case "SelectCosmeticFailed":
                        return "failed";
                }
            }
        }
    }

    /// <summary>
    /// The deck names the plain card back each time, and the wins decide which tier is shown in its
    /// place. The last tier begins at exactly 10 wins, as 9 still show the one before.
    /// </summary>
    [Theory]
    [InlineData(0, "Hourglass")]
    [InlineData(9, "Hourglass, Running")]
    [InlineData(10, "Hourglass, Hurried")]
    public void CardBackInTiers_IsTheOneThatThePlayerHasReached(int wins, string seen)
    {
        server.MakeAccount("ann", "secret", "full-collection");
        Player.Write(new GameAttribute(AccountAttributes.DraftWins, new Dictionary<int, int> { [0] = wins }));
        var ann = Participants.PersonOf(Player, server.Cards, deckWith(new() { ["CardbackPile"] = [idOf("Hourglass")] }));
        Assert.Equal(idOf(seen), ann.CardBack);
    }

    /// <summary>
    /// The same won game is counted in both situations, so only the kind of tournament makes the
    /// difference between 1 and 0.
    /// </summary>
    [Theory]
    [InlineData("quiet-market", 1)]
    [InlineData("weekend-league", 0)]
    public void WinsInATournament_CountAsThoseOfADraft_WhereCardsWerePicked(string situation, int wins)
    {
        server.MakeAccount("ann", "secret", situation);
        var run = Assert.Single(server.Tournaments.RunsOf(Player));
        var game = new Game(Guid.NewGuid(), [new Participant(Player.ID, "ann", "")])
        {
            For = new Purpose("Event") { Options = new Dictionary<string, string> { [Tournaments.Option] = $"{run.Tournament}" } },
        };
        var played = new Played(server, game, Player, new MatchEnded(0, Ending.Resigned)) { Deeds = null!, Setup = null! };
        new DraftWins().Follow(played, new VantrelGameCompleted(game.ID, [], "", 0));
        Assert.Equal(wins, DraftWins.Of(Player));
    }

    [Fact]
    public void DecksOwnLooks_ComeBeforeThoseOfTheAccount()
    {
        server.MakeAccount("ann", "secret", "full-collection");
        Player.Write(
            new GameAttribute(AccountAttributes.Totem, idOf("The Quorum")),
            new GameAttribute(AccountAttributes.Boards, new[] { idOf("Low Tide"), idOf("First Snow") }));
        var ann = Participants.PersonOf(Player, server.Cards);
        Assert.Equal(idOf("The Quorum"), ann.Totem);
        // With two boards on the account either may come up, so the test accepts both.
        Assert.Contains(ann.Board!.Value, new[] { idOf("Low Tide"), idOf("First Snow") });

        // The deck names a totem and a board, and both replace the account's, which are still
        // stored.
        ann = Participants.PersonOf(
            Player, server.Cards, deckWith(new() { ["DoodadPile"] = [idOf("The Night Shift")], ["PlaymatSkinPile"] = [idOf("The Kiln Floor")] }));
        Assert.Equal((idOf("The Night Shift"), idOf("The Kiln Floor")), (ann.Totem, ann.Board));
    }

    [Fact]
    public async Task OfSeveralBoards_TheLastOneDoesntComeAgain()
    {
        server.MakeAccount("ann", "secret", "full-collection");
        Player.Write(new GameAttribute(AccountAttributes.Boards, new[] { idOf("Low Tide"), idOf("First Snow") }));
        using var player = await Playing.Join(server, "ann", 1, situation: null);
        await player.Queue("Kindling");
        await player.HearOf("MatchFound");
        // The board has to be noted while the match lasts, as it is looked up through the running
        // match.
        var last = server.Matches.Of(Player)!.Value.Match.Game.Players[0].Board;
        await player.Win();
        // With two boards, the other one has to come every time. If the last one were merely as
        // likely, twenty draws would miss it only about once in a million runs.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.NotEqual(last, Participants.PersonOf(Player, server.Cards).Board));
    }

    [Fact]
    public async Task DecksOwnLooks_AreSeenInTheGauntlet()
    {
        using var client = await signIn("full-collection");
        var deck = PlayerDecks.Change(Player, server.Cards, static decks => decks[0]);
        // The piles are copied before the totem is set, so the deck read above keeps its own. The
        // changed deck takes the first place, under the same ID that the client sends next.
        PlayerDecks.Change(Player, server.Cards, decks => decks[0] = deck with { Piles = new(deck.Piles) { ["DoodadPile"] = [idOf("The Night Shift")] } });
        await client.Send("SurvivalModeStart", new JsonObject { ["deck"] = $"{deck.DeckID}" });
        await client.Send("SurvivalModePlayGame");
        await client.HearOf("MatchFound");
        var ann = server.Matches.Of(Player)!.Value.Match.Game.Players[0];
        Assert.Equal((idOf("The Night Shift"), deck.DeckName), (ann.Totem, ann.DeckName));
    }

    private static SerializableDeck deckWith(Dictionary<string, Guid[]> looks) => new(Guid.NewGuid(), "Mine", [], looks);

    /// <summary>
    /// Names have to be unique among the belongings, since Single throws if a name is unknown or
    /// occurs twice.
    /// </summary>
    private Guid idOf(string name) => server.Cards.Set.Belongings.Single(one => one.Name == name).ID;

    private Task<RawClient> signIn(string situation)
    {
        server.MakeAccount("ann", "secret", situation);
        return RawClient.SignIn(server, "ann");
    }
}
