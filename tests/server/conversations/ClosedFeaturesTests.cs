using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.campaigns.puzzles;
using vantrel.server.cards;
using vantrel.server.decks;
using vantrel.server.economy.ledger;
using vantrel.server.matches.telling;
using vantrel.server.quests;
using vantrel.server.runs;
using vantrel.server.runs.crucible;
using vantrel.server.runs.draft;
using vantrel.server.runs.gauntlet;

namespace vantrel.server.tests.conversations;

/// <summary>Clients close their ways there by themselves, but the server can't rely on that.</summary>
public sealed class ClosedFeaturesTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { IntroducesPlayers = true });

    private Account Player => server.Accounts.Find("ann")!;

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task NothingNewBegins_AndNothingIsPaid_AndThePlayerReadsWhy()
    {
        using var client = await signIn("market-day");
        var (cards, deck) = (server.Cards.Set, PlayerDecks.Of(Player, server.Cards)[0]);
        var friend = server.Friends.Of(Player).First().ID;
        var gold = Ledger.BalancesOf(Player);
        await client.Send("GetAvailableProducts");
        await client.HearOf("AvailableProducts");

        foreach (var feature in server.Features.Named(open: true))
        {
            server.SwitchFeature(feature.FeatureName, open: false);
        }

        await refuse("SurvivalModeStart", new() { ["deck"] = $"{deck.DeckID}" }, "SurvivalModeError");
        await refuse(
            "CrucibleModeStart", new() { ["HeroID"] = $"{server.Content.Get<CrucibleBook>().Heroes[0].Hero!.ID}", ["Difficulty"] = "Normal" }, "CrucibleModeError");
        await refuse("PurchaseProducts", buy(RunEntries.EntryTo(Draft.Mode, cards).ID), "ProductPurchaseFailure");
        await refuse("PurchaseProducts", buy(cards.Belongings.First(static one => one.Kind == BelongingKind.Pack).ID), "ProductPurchaseFailure");
        await refuse("VantrelRequestSinglePlayerMatch", new() { ["solitaireID"] = $"{server.Content.Get<Puzzles>().All[0].ID}" }, "MatchQueueJoinFailed");
        await refuse("PrivateChat", new() { ["accountID"] = $"{friend}", ["message"] = "Hello?" }, "FriendError");
        await refuse("RemoveFriend", new() { ["accountID"] = $"{friend}" }, "FriendError");
        await refuse("ObserveGameForAccountID", new() { ["accountToObserve"] = $"{friend}" }, "ObserveGameError");
        Assert.Equal(gold, Ledger.BalancesOf(Player));
        Assert.Empty(server.Complaints);

        async Task refuse(string request, JsonObject value, string refusal)
        {
            await client.Send(request, value);
            var reason = (await client.HearOf(refusal)).ToJsonString();
            Assert.True(reason.Contains("landing.closed", StringComparison.Ordinal) || reason.Contains("LockedQueue", StringComparison.Ordinal), reason);
        }

        static JsonObject buy(Guid product) => new() { ["purchaseType"] = "VantrelBux", ["productIDs"] = new JsonArray($"{product}") };
    }

    [Fact]
    public async Task WhoeverWaitsForAnOpponent_HearsThatThereIsNone()
    {
        using var patient = LocalServer.Start(new LocalServerSettings { OpponentPatience = TimeSpan.FromMinutes(5) });
        using var player = await Playing.Join(patient, "ann", 1);
        await player.Queue("Kindling");
        await player.HearOf("MatchQueueEntered");
        patient.SwitchFeature("rankedmatchfeature", open: false);
        Assert.Contains("LockedQueue", (await player.HearOf("MatchQueueJoinFailed")).ToJsonString(), StringComparison.Ordinal);
        Assert.False(patient.Matches.IsWaiting(patient.Accounts.Find("ann")!));
    }

    /// <summary>Players can play for fun in each queue.</summary>
    [Theory]
    [InlineData("unrankedmatchfeature", "MatchQueueJoinFailed")]
    [InlineData("rankedmatchfeature", "MatchFound")]
    public async Task WhatAMatchIsPlayedFor_DecidesWhetherItIsClosed(string feature, string answer)
    {
        using var player = await Playing.Join(server, "ann", 1);
        server.SwitchFeature(feature, open: false);
        await player.Queue("Kindling", isForFun: true);
        Assert.Equal(answer, (await player.HearOneOf("MatchFound", "MatchQueueJoinFailed")).Name);
    }

    /// <summary>Players see only that ladder.</summary>
    [Fact]
    public async Task WithoutALadderForExpedition_ItsMatchesCountForTheOther()
    {
        using var player = await Playing.Join(server, "ann", 1);
        server.SwitchFeature("rankedexpedition", open: false);
        await player.Queue("Kindling", "VantrelOneVsOneExpedition");
        await player.HearOf("MatchFound");
        Assert.Equal(Game.Ranked, server.Matches.Of(Player)!.Value.Match.Game.Mode);
    }

    /// <summary>Once it is open again they have it before them.</summary>
    [Fact]
    public async Task ClosedWinsOfTheDay_BringNothing_AndNoneIsLost()
    {
        using var player = await Playing.Join(server, "ann", 1);
        server.SwitchFeature("winstreakfeature", open: false);
        await win();
        Assert.Equal(0, Player.Read<int>(GoalAttributes.WinsToday));
        server.SwitchFeature("winstreakfeature", open: true);
        await win();
        Assert.Equal(1, Player.Read<int>(GoalAttributes.WinsToday));

        async Task win()
        {
            await player.Queue("Kindling");
            await player.HearOf("MatchFound");
            await player.Win();
        }
    }

    /// <summary>It waits for them, and if they don't want to wait they have what they have won.</summary>
    [Fact]
    public async Task ARunUnderWay_CanOnlyBeEnded()
    {
        using var client = await signIn("gauntlet-midway");
        server.SwitchFeature("gauntletfeature", open: false);
        await client.Send("SurvivalModePlayGame");
        Assert.Contains("LockedQueue", (await client.HearOf("MatchQueueJoinFailed")).ToJsonString(), StringComparison.Ordinal);
        Assert.NotNull(server.Runs.Of(Player, Gauntlet.Mode));
        await client.Send("SurvivalModeReset");
        Assert.NotEmpty((await client.HearOf("SurvivalModeOver"))["Rewards"]!.AsArray());
    }

    /// <summary>New players have nothing else.</summary>
    [Fact]
    public async Task TheIntroduction_GoesOn()
    {
        using var client = await signIn("new-player");
        server.SwitchFeature("campaignfeature", open: false);
        await client.Send("MicroCampaignGetProgress");
        var nodes = (await client.HearOf("MicroCampaignProgress"))["Nodes"]!.AsArray().Select(static node => (string)node!["CampaignID"]!).ToArray();
        await client.Send("MicroCampaignMovieCompleted", new JsonObject { ["NodeID"] = nodes[0] });
        await client.Send("MicroCampaignPlayGame", new JsonObject { ["NodeID"] = nodes[1] });
        await client.HearOf("MatchFound");
    }

    private async Task<RawClient> signIn(string situation)
    {
        server.MakeAccount("ann", "secret", situation);
        return await RawClient.SignIn(server, "ann");
    }
}
