/*
 * Speaks the older tournaments' messages to a local server as a client would, and checks the
 * answers and what the ledger holds afterwards. `enter` makes the account, signs in and joins
 * old-road-open; the tests go on from the run that this leaves. Requests are sent first and their
 * answers then awaited by name with `HearOf`. Each test has a server of its own, since xUnit makes
 * a new object for each and disposes it at the end.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.tournaments;
using vrk.testing;

namespace vantrel.server.tests.tournaments;

/// <summary>Tournaments have an older kind, with messages of its own.</summary>
public sealed class OlderTournamentTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { Time = OrdinaryDay.Clock });

    /// <summary>
    /// There is no such account until `enter` has made it, so this may be used only after that.
    /// </summary>
    private Account Player => server.Accounts.Find("ann")!;

    private HeldTournament Open => server.Tournaments.Held.First(static one => one.Of.Name == "old-road-open");

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task PrizesOfARun_AreGivenOnce_AndToldWheneverTheyAreAskedFor()
    {
        using var client = await enter();
        var run = TournamentRuns.Of(Player).Single();

        // As long as the run goes on there is nothing to take.
        await client.Send("ClaimAsyncTournamentReward", about(run));
        // The refusal mustn't mark the prizes as taken, or the claims further down would bring
        // nothing.
        await client.HearOf("ClaimAsyncTournamentRewardError");

        await client.Send("ResignTournamentRun", about(run));
        var told = (await client.HearOf("Notification")).ToJsonString();
        Assert.Contains("AsyncTournamentRewards", told, StringComparison.Ordinal);
        await client.Send("ClaimAsyncTournamentReward", about(run));
        // Both claims are on their way before an answer is read. The second has to repeat the
        // first answer word for word instead of failing.
        await client.Send("ClaimAsyncTournamentReward", about(run));
        var answer = (await client.HearOf("AsyncTournamentRewards")).ToJsonString();
        Assert.Equal(answer, (await client.HearOf("AsyncTournamentRewards")).ToJsonString());
        // Adds up the copies of all chests the player owns. Two claims that both paid would make
        // it 2.
        Assert.Equal(
            1, Ledger.CopiesOf(Player).Where(copies => server.Content.Get<Economy>().Chests.ContainsKey(copies.Archetype)).Sum(static copies => copies.Amount));
    }

    [Fact]
    public async Task RanksCountFromNothing_AndAPlayerWithoutARunHasNone()
    {
        using var client = await enter();
        // A `JsonNode` can have just one parent, so each request gets its own clone of this one.
        var ask = new JsonObject { ["TournamentID"] = $"{Open.ID}", ["Count"] = 2 };
        await client.Send("GetTopRankedStandings", ask.DeepClone());
        var standings = await client.HearOf("AsyncTournamentLeaderboardTopRankedStandings");
        Assert.Equal([0, 1], standings["Standings"]!.AsArray().Select(static one => (int)one!["Rank"]!));
        // The player's rank stands in two places of the answer, and they have to agree.
        Assert.Equal((int)standings["PlayerRank"]!, (int)standings["PlayerStanding"]!["Rank"]!);

        server.MakeAccount("ben", "secret", "returning-player");
        using var other = await RawClient.SignIn(server, "ben");
        await other.Send("GetTopRankedStandings", ask.DeepClone());
        // Ben has an account but hasn't joined. Since 0 is the best rank, having none needs a
        // number outside the ranks, -1.
        Assert.Equal(-1, (int)(await other.HearOf("AsyncTournamentLeaderboardTopRankedStandings"))["PlayerRank"]!);
    }

    /// <summary>
    /// Closing eventfeature stops these matches; closing tournamentsv2 doesn't touch them, and the
    /// player gets into the queue.
    /// </summary>
    [Theory]
    [InlineData("eventfeature", "StartAsyncTournamentGameError")]
    [InlineData("tournamentsv2", "MatchQueueEntered")]
    public async Task TheirMatches_BeginUnlessTheServerHasClosedThem(string closed, string answer)
    {
        using var client = await enter();
        server.SwitchFeature(closed, open: false);
        await client.Send("VantrelStartAsyncTournamentGame", about(TournamentRuns.Of(Player).Single()));
        await client.HearOf(answer);
    }

    /// <summary>
    /// In these messages the run's ID goes by the name EntryID.
    /// </summary>
    private static JsonObject about(TournamentRun run) => new() { ["EntryID"] = $"{run.ID}" };

    /// <summary>
    /// Returns when the join has been confirmed, so the tests can read the run from the store at
    /// once. The caller disposes the client.
    /// </summary>
    private async Task<RawClient> enter()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        var client = await RawClient.SignIn(server, "ann");
        await client.Send("VantrelJoinAsyncTournament", new JsonObject
        {
            ["TournamentID"] = $"{Open.ID}",
            ["Currency"] = "VantrelBux",
            ["DeckID"] = $"{PlayerDecks.Of(Player, server.Cards)[0].DeckID}",
        });
        await client.HearOf("AsyncTournamentJoined");
        return client;
    }
}
