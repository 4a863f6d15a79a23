/*
 * Sends the requests of a client around runs and checks both the answers and what the server
 * keeps. Each test makes ann in a prepared situation, such as a draft half done or a forge run
 * ready to be claimed, signs her in and reads the run from the server to know its IDs. The last
 * two tests then change the stored run so that it names cards that are gone. Most end by asking
 * that the server has no complaints, so an error behind a good answer is noticed too.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.runs;
using vantrel.server.runs.crucible;
using vantrel.server.runs.draft;
using vantrel.server.runs.forge;
using vantrel.server.runs.gauntlet;

namespace vantrel.server.tests.runs;

public sealed class DraftRequestTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task PickThatWasNotOffered_ChangesNothing()
    {
        using var client = await signIn("draft-midway");
        var run = server.Runs.Of(server.Accounts.Find("ann")!, Draft.Mode)!;
        // A card picked earlier that is not on offer now is refused, and 32 picks stay open. One
        // from the offer brings them to 31.
        Assert.Equal(32, await remaining(run.Picks.Except(run.Offer).First()));
        Assert.Equal(31, await remaining(run.Offer[0]));

        // Nor does a match begin before the last pick.
        await client.Send("PlayDraftGame", new JsonObject { ["instanceID"] = $"{run.ID}" });
        await client.Expect("MatchQueueJoinFailed");
        Assert.Empty(server.Complaints);

        async Task<int> remaining(Guid card)
        {
            await client.Send("DraftSelection", new JsonObject { ["instanceID"] = $"{run.ID}", ["choices"] = new JsonArray($"{card}") });
            return (int)(await client.Expect("DraftStateUpdated"))["State"]!["CurrentSubState"]!["RemainingPicks"]!;
        }
    }

    [Fact]
    public async Task Run_IsPaidOutOnce()
    {
        using var client = await signIn("forge-claim");
        var account = server.Accounts.Find("ann")!;
        // The ID is read before the first claim, since the run is gone afterwards. Each request
        // gets a clone, as a JSON node can have only one parent.
        var claim = new JsonObject { ["instanceID"] = $"{server.Runs.Of(account, Forge.Mode)!.ID}" };
        await client.Send("ClaimDraftRewards", claim.DeepClone());
        await client.Expect("DraftEnded");
        var balance = Ledger.BalancesOf(account).GetValueOrDefault(Currency.Gold);
        await client.Send("ClaimDraftRewards", claim.DeepClone());

        while ((await client.Hear()).Name != "VantrelDraftEnded")
        {
            // The first time still brings its news.
        }

        // The second claim is answered as well, so it is the balance that shows whether it paid
        // again.
        Assert.Equal(balance, Ledger.BalancesOf(account).GetValueOrDefault(Currency.Gold));
        Assert.Null(server.Runs.Of(account, Forge.Mode));
        Assert.Equal(45, Assert.Single(LastDecks.Of(account)).Piles["GeneralPile"].Length);
        Assert.Empty(server.Complaints);
    }

    [Fact]
    public async Task Crucible_BegunAnew_GoesOnAfterItsFirstChoice()
    {
        using var client = await signIn("returning-player");
        var hero = server.Content.Get<CrucibleBook>().Heroes[0].Hero!.ID;
        await client.Send("CrucibleModeStart", new JsonObject { ["HeroID"] = $"{hero}", ["Difficulty"] = "Normal" });
        var relics = (await client.Expect("CrucibleModeStatus"))["Status"]!["Choice"]!["Choices"]!.AsObject();
        // Any relic on offer will do: after this one pick the run must be ready for its first
        // match.
        await client.Send("CrucibleModeMakeDraftPick", new JsonObject { ["Choice"] = relics.First().Key });
        Assert.Equal("CrucibleAwaitingNextGame", (string?)(await client.Expect("CrucibleModeStatus"))["Status"]!["name"]);
    }

    /// <summary>Otherwise the run could only be given up.</summary>
    [Fact]
    public async Task DeckOfAGauntlet_StaysAsLongAsThat()
    {
        using var client = await signIn("gauntlet-midway");
        // Taken while the run still exists; after the reset there is none to ask for its deck.
        var deck = new JsonObject { ["deckID"] = $"{server.Runs.Of(server.Accounts.Find("ann")!, Gauntlet.Mode)!.DeckID}" };
        await client.Send("DeleteDeck", deck.DeepClone());
        await client.Expect("DeleteDeckFailed");
        await client.Send("SurvivalModeReset");

        // The same request that was refused must pass now that the run has ended.
        await client.Send("DeleteDeck", deck.DeepClone());

        while ((await client.Hear()).Name != "DeckDeleted")
        {
            // The end of the run brings its own news.
        }
    }

    /// <summary>Whoever has begun with cards that the content has lost since goes on, and so do their opponents.</summary>
    [Theory]
    [InlineData("forge-midway")]
    [InlineData("draft-midway")]
    public async Task PicksThatAreGone_KeepNobodyFromPicking(string situation)
    {
        using var client = await signIn(situation);
        var account = server.Accounts.Find("ann")!;
        // Each situation has one run in one of the pick modes, and Single fails on none or
        // several. This object stays as it is when the stored text changes below, so its offer can
        // still be compared.
        var run = PickMode.AllOfThem.Select(mode => server.Runs.Of(account, mode)).OfType<Run>().Single();
        // Table can be null, hence the empty list; where there is one, the packs still open lose
        // their cards too.
        lose(account, [.. run.Picks, .. run.Offer, .. run.Table?.Open.SelectMany(static pack => pack) ?? []]);

        await client.Send("GetActiveDrafts");
        var state = (await client.Expect("ActiveDrafts"))["States"]![$"{run.ID}"]!;
        var offer = state["CurrentSubState"]!["SelectionInfo"]!["Choices"]!.AsArray();
        Assert.Equal(run.Offer.Count, offer.Count);
        // Picks by the ID that the server tells now, because the IDs in the run read earlier have
        // been replaced.
        await client.Send("DraftSelection", new JsonObject { ["instanceID"] = $"{run.ID}", ["choices"] = new JsonArray((string)offer[0]!) });
        var next = (await client.Expect("DraftStateUpdated"))["State"]!["CurrentSubState"]!;
        Assert.Equal((int)state["CurrentSubState"]!["RemainingPicks"]! - 1, (int)next["RemainingPicks"]!);
        Assert.Empty(server.Complaints);
    }

    /// <inheritdoc cref="PicksThatAreGone_KeepNobodyFromPicking"/>
    [Fact]
    public async Task OpponentWhoseCardsAreGone_PlaysAllTheSame()
    {
        using var player = await Playing.Join(server, "ann", 1, "gauntlet-midway");
        var run = server.Runs.Of(server.Accounts.Find("ann")!, Gauntlet.Mode)!;
        // Changes the stored run before the match is asked for, so the match has to be made from
        // rivals whose decks name cards that are gone.
        Runs.Keep(server.Accounts.Find("ann")!, Gauntlet.Mode, run with
        {
            Rivals = [.. run.Rivals.Select(static rival => rival with { Deck = rival.Deck.Replace("x1.", "x77.", StringComparison.Ordinal) })],
        });

        await player.Say("SurvivalModePlayGame");
        await player.Listen();
        Assert.Empty(server.Complaints);
    }

    /// <summary>
    /// Puts a new random ID in place of each card throughout the notes of this one account, where
    /// the run is stored as text. The run then names cards that the content does not have. If an ID
    /// comes twice, the second replace finds nothing and changes nothing.
    /// </summary>
    private static void lose(Account account, IEnumerable<Guid> cards)
    {
        foreach (var card in cards)
        {
            account.Database.Run("UPDATE notes SET value = replace(value, ?, ?) WHERE account = ?", $"{card}", $"{Guid.NewGuid()}", account.Number);
        }
    }

    /// <summary>
    /// Makes the account before signing in; tests may look up ann only after this.
    /// </summary>
    private async Task<RawClient> signIn(string situation)
    {
        server.MakeAccount("ann", "secret", situation);
        return await RawClient.SignIn(server, "ann");
    }
}
