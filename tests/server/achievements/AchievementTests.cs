/*
 * Checks what achievements pay, when they count and how players hear of them. Some tests drive the
 * server's objects directly: they make an account, begin its ledger, report a value through
 * Achievements.Reach and compare balances and notifications. Others go through a signed-in client
 * or a whole match and wait for the server's messages before they look at the account. The last
 * one needs no server state: it adds up the Deeds of recorded games.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.achievements;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.records;
using vantrel.server.quests;
using CardDefinition = vantrel.server.cards.definitions.CardDefinition;

namespace vantrel.server.tests.achievements;

public sealed class AchievementTests : IDisposable
{
    /// <summary>
    /// xUnit constructs the class anew for each test case, so each has a server of its own. That is
    /// why "ann" can be made again and again, and why counts of her notifications start afresh.
    /// </summary>
    private readonly LocalServer server = LocalServer.Start(new() { OpponentPatience = TimeSpan.Zero });

    public void Dispose() => server.Dispose();

    /// <summary>
    /// The points rise to 610, fall back to 300 and rise again to 700. All four calls together may
    /// bring 100 and 250 gold and two notifications; a mark that paid again on the second way up
    /// would raise both numbers.
    /// </summary>
    [Fact]
    public void WhatIsReachedTwice_PaysOnce()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        var ann = server.Accounts.Find("ann")!;
        server.Ledger.Begin(ann);
        // Read before the first Reach, so that the test compares a difference and doesn't depend
        // on how much gold the situation starts with.
        var gold = Ledger.BalancesOf(ann)[Currency.Gold];

        foreach (var points in (ReadOnlySpan<int>)[290, 610, 300, 700])
        {
            server.Achievements.Reach(ann, Reached.RankedPoints, points);
        }

        Assert.Equal(gold + 100 + 250, Ledger.BalancesOf(ann)[Currency.Gold]);
        Assert.Equal(2, server.NotificationsOf("ann").Count(static one => one.Contains("AchievementCompleted", StringComparison.Ordinal)));
    }

    /// <summary>
    /// At 1,200 points a portrait comes on top of the 350 gold. Whoever lacks it gets the portrait
    /// and no further gold; whoever has it gets 1,000 gold in its place, 1,350 in all.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1_000)]
    public void PortraitThatIsBoughtAlready_BringsItsPrice(bool isBought, int more)
    {
        server.MakeAccount("ann", "secret", "returning-player");
        var (ann, king) = (server.Accounts.Find("ann")!, server.Cards.Set.AvatarNamed("The Stag King").ID);
        server.Ledger.Begin(ann);
        // The entry is made in both cases, with an empty list for the player who hasn't bought it,
        // so that the two cases differ only in the copy.
        server.Ledger.Enter(ann, "bought", "Bought", isBought ? [new Copies(king, 1, IsTradable: false)] : []);
        var gold = Ledger.BalancesOf(ann)[Currency.Gold];
        server.Achievements.Reach(ann, Reached.RankedPoints, 1_200);
        // The total is 1 either way: one player gets the copy here, the other keeps the bought one
        // and must not end up with two.
        Assert.Equal((gold + 100 + 250 + more, 1), (Ledger.BalancesOf(ann)[Currency.Gold], Ownership.Of(ann, server.Cards)[king].Total));

        // They read of what they get.
        Assert.Equal(!isBought, server.NotificationsOf("ann").Any(one => one.Contains($"{king}", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Cards come in three ways here: from a pack, with a bought deck and as a direct ledger entry.
    /// The expected number is worked out from the set and from what ann owns, leaving out Basic
    /// cards, and not taken from the achievement's own count.
    /// </summary>
    [Fact]
    public async Task DifferentCards_CountAsSoonAsPlayersHaveThem()
    {
        server.MakeAccount("ann", "secret", "market-day");
        var (ann, set) = (server.Accounts.Find("ann")!, server.Cards.Set);
        using var client = await RawClient.SignIn(server, "ann");
        // Starter cards count before ann has opened or bought anything.
        Assert.Equal(set.Cards.Count(card => card.Rarity != Rarity.Basic && server.Cards.Starters.ContainsKey(card.ID)), counted());
        await client.Send("OpenProductsByArchetypeID", new JsonObject { ["archetypeID"] = $"{set.Packs[0].ID}" });
        await client.HearOf("ProductsOpened");
        await hearOfCards();

        await client.Send("GetAvailableProducts");
        await client.HearOf("AvailableProducts");
        var deck = set.Decks.Single(static deck => deck.Name == "Murky Water");
        await client.Send("PurchaseProducts", new JsonObject { ["purchaseType"] = "RealCurrency", ["productIDs"] = new JsonArray($"{deck.ProductID}") });
        await client.HearOf("ProductsPurchased");
        await hearOfCards();

        // One that glitters is a card like any other.
        var before = counted();
        // It has to be a card that ann lacks: another copy of one she owns wouldn't raise a count
        // of different cards.
        var missing = set.Cards.First(card => card.Rarity == Rarity.Legendary && !Ownership.Of(ann, server.Cards).ContainsKey(card.ID));
        // A premium copy has an ID of its own. The count has to lead it back to its card, or it
        // would stay at its old value.
        server.Ledger.Enter(ann, "prize", "Won", [new Copies(CardDefinition.PremiumIDOf(missing), 1, IsTradable: true)]);
        // The copy went straight into the ledger and not through a client's request, so the test
        // asks for the count itself.
        server.Achievements.CountCards(ann);
        Assert.Equal(before + 1, counted());

        int counted() => Achievements.Of(ann)[server.Content.Get<Feats>().All.Last(static feat => feat.Reaches == Reached.Cards).ID];

        // The message has to arrive first: the client's request is handled on the server's side,
        // and the progress could be read too early without it. The number may belong to whichever
        // achievement holds it, hence the search through all values.
        async Task hearOfCards()
        {
            await client.HearOf("AchievementProgress");
            var owned = Ownership.Of(ann, server.Cards);
            Assert.Contains(set.Cards.Count(card => card.Rarity != Rarity.Basic && owned.ContainsKey(card.ID)), Achievements.Of(ann).Values);
        }
    }

    /// <summary>Otherwise a minute would do for all quests that count matches.</summary>
    [Fact]
    public async Task WhoeverGivesUpAtOnce_HasNotPlayed()
    {
        using var player = await Playing.Join(server, "ann", 1);
        var ann = server.Accounts.Find("ann")!;
        // Begins the one quest at 0, so that Assert.Single below finds just this quest and its
        // count.
        Quests.Begin(ann, ("play-ten", 0));
        await player.Queue("Kindling");
        await player.HearOf("MatchFound");
        var (live, seat) = server.Matches.Of(ann)!.Value;
        live.Post(() => live.Table.ResignMatch(seat));
        await player.ListenToTheEnd();
        Assert.Equal(0, Assert.Single(Quests.LogOf(ann).Held.Values));
    }

    /// <summary>
    /// Starts from a situation in which one more win is enough, so the test needs a single match.
    /// </summary>
    [Fact]
    public async Task WinsInOneRun_AreReachedWithIt()
    {
        using var player = await Playing.Join(server, "ann", 1, "gauntlet-boss");
        await player.Say("SurvivalModePlayGame");
        await player.HearOf("MatchFound");
        var (live, seat) = server.Matches.Of(server.Accounts.Find("ann")!)!.Value;
        // Seats are 0 and 1, so 1 - seat is the opponent. They give up and ann wins without a
        // move.
        live.Post(() => live.Table.ResignMatch(1 - seat));
        await player.ListenToTheEnd();
        Assert.Contains(server.NotificationsOf("ann"), static one => one.Contains("achievement.gauntlet", StringComparison.Ordinal));
    }

    [Fact]
    public void GamesOfOneMatch_CountTogether()
    {
        // Seeds 1 and 2 set up the matches and also feed the dice that choose the moves, so both
        // games run the same way each time.
        MatchRecord[] games = [.. Enumerable.Range(1, 2).Select(static seed =>
        {
            var match = Match.Begin(MatchRecord.Parse($"{seed} kindling high-water", CardSet.Shipped).Setup);
            Chance.PlayOut(match, new Dice((ulong)seed));
            return match.Record;
        })];
        var (both, one, other) = (of(games), of(games[0]), of(games[1]));
        Assert.Equal((one.Cards.Count + other.Cards.Count, one.Attacks + other.Attacks, one.Turns + other.Turns), (both.Cards.Count, both.Attacks, both.Turns));
        // Without turns and cards the sums above would hold for empty games, too, and prove
        // nothing.
        Assert.True(one.Turns > 1 && other.Cards.Count > 1);
        // Turns alternate, and integer division rounds down. Of 7 turns, whoever went first had (7
        // + 1) / 2 = 4 and the other 7 / 2 = 3; of 8 turns both had 4.
        Assert.Equal((one.Turns + (one.WentFirst ? 1 : 0)) / 2, one.OwnTurns);

        static Deeds of(params MatchRecord[] games) => Deeds.Of(games, 0, "Versus", hasWon: false);
    }
}
