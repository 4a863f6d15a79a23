using System.Text.Json.Nodes;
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
        var run = Runs.Of(server.Accounts.Find("ann")!, Draft.Mode)!;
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
        var claim = new JsonObject { ["instanceID"] = $"{Runs.Of(account, Forge.Mode)!.ID}" };
        await client.Send("ClaimDraftRewards", claim.DeepClone());
        await client.Expect("DraftEnded");
        var balance = Ledger.BalancesOf(account).GetValueOrDefault(Currency.Gold);
        await client.Send("ClaimDraftRewards", claim.DeepClone());

        while ((await client.Hear()).Name != "VantrelDraftEnded")
        {
            // The first time still brings its news.
        }

        Assert.Equal(balance, Ledger.BalancesOf(account).GetValueOrDefault(Currency.Gold));
        Assert.Null(Runs.Of(account, Forge.Mode));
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
        await client.Send("CrucibleModeMakeDraftPick", new JsonObject { ["Choice"] = relics.First().Key });
        Assert.Equal("CrucibleAwaitingNextGame", (string?)(await client.Expect("CrucibleModeStatus"))["Status"]!["name"]);
    }

    /// <summary>Otherwise the run could only be given up.</summary>
    [Fact]
    public async Task DeckOfAGauntlet_StaysAsLongAsThat()
    {
        using var client = await signIn("gauntlet-midway");
        var deck = new JsonObject { ["deckID"] = $"{Runs.Of(server.Accounts.Find("ann")!, Gauntlet.Mode)!.DeckID}" };
        await client.Send("DeleteDeck", deck.DeepClone());
        await client.Expect("DeleteDeckFailed");
        await client.Send("SurvivalModeReset");

        await client.Send("DeleteDeck", deck.DeepClone());

        while ((await client.Hear()).Name != "DeckDeleted")
        {
            // The end of the run brings its own news.
        }
    }

    private async Task<RawClient> signIn(string situation)
    {
        server.MakeAccount("ann", "secret", situation);
        return await RawClient.SignIn(server, "ann");
    }
}
