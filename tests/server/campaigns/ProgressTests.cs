/*
 * Checks the campaign by the messages a client sends and gets: which nodes are open, what skipping
 * the introduction brings, which decks are refused and which tips are dismissed after a guided
 * match. The helpers send one request and wait for its reply, so that a test looks at the account
 * only once the server has dealt with it. Nodes are picked by their place in the list: the first
 * is a scene, the second the first match.
 */
using System.Text.Json.Nodes;
using vantrel.server.economy;
using vantrel.server.economy.ledger;

namespace vantrel.server.tests.campaigns;

public sealed class ProgressTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { IntroducesPlayers = true });

    public void Dispose() => server.Dispose();

    /// <summary>Only story scenes are over by being seen, and each place opens the next one.</summary>
    [Fact]
    public async Task SeenScene_OpensTheFirstMatch_AndNothingElse()
    {
        server.MakeAccount("ann", "secret", "new-player");
        using var client = await RawClient.SignIn(server, "ann");
        var nodes = await progress(client);
        Assert.Equal(["Available", "Unavailable", "Unavailable"], nodes.Take(3).Select(static node => node.Status));

        // The second node is a match, so claiming to have seen it must change nothing, although
        // the server still sends the reply that the helper waits for.
        await see(client, nodes[1].ID);
        // The entries are tuples, which compare by value, so this covers the ID and status of the
        // whole list.
        Assert.Equal(nodes, await progress(client));

        await see(client, nodes[0].ID);
        Assert.Equal(["Complete", "Available", "Unavailable"], (await progress(client)).Take(3).Select(static node => node.Status));

        // The third node is still Unavailable, and asking for it directly must not get round that.
        await client.Send("MicroCampaignPlayGame", new JsonObject { ["NodeID"] = nodes[2].ID });
        await client.HearOf("MatchQueueJoinFailed");
    }

    /// <summary>Whoever skips the introduction gets what it would have brought, and once only. Their first opponents overlook less.</summary>
    [Fact]
    public async Task SkippedIntroduction_PaysOnce()
    {
        server.MakeAccount("ann", "secret", "new-player");
        using var client = await RawClient.SignIn(server, "ann");

        var before = gold();
        await client.Send("SkipCampaign");
        await client.HearOf("CampaignSkipped");
        // Six rewards of 50 make 300 gold. The two wins noted against the computer are what the
        // next opponents go by.
        Assert.Equal((before + (6 * 50), 2), (gold(), server.Accounts.Find("ann")!.Note<int>("MatchesWonAgainstComputer")));
        Assert.DoesNotContain((await progress(client)).Take(7), static node => node.Status != "Complete");

        await client.Send("SkipCampaign");
        await client.HearOf("VantrelEntitlementReward");
        // Gold is read only after this second reply; read earlier, it would be unchanged even if
        // the request were about to pay again.
        await client.HearOf("CampaignSkipped");
        Assert.Equal(before + (6 * 50), gold());
    }

    /// <summary>Along the road everybody plays with a deck of their own.</summary>
    [Fact]
    public async Task DeckOfSomebodyElse_IsRefused()
    {
        server.MakeAccount("ann", "secret", "road-half-way");
        using var client = await RawClient.SignIn(server, "ann");
        var next = (await progress(client)).First(static node => node.Status == "Available").ID;
        // The node is open, so only the deck can be the reason for the refusal, and a fresh GUID
        // belongs to no deck. The reason is checked, too, since the same message also reports
        // closed nodes.
        await client.Send("MicroCampaignPlayGame", new JsonObject { ["NodeID"] = next, ["DeckID"] = Guid.NewGuid() });
        Assert.Contains("InvalidDeck", (await client.HearOf("MatchQueueJoinFailed")).ToJsonString(), StringComparison.Ordinal);
    }

    /// <summary>Their client hears of it at once: the next match may begin in the same session.</summary>
    [Fact]
    public async Task WordsThatTheGuideExplains_AreNoNewsAfterwards()
    {
        server.MakeAccount("ann", "secret", "new-player");
        using var client = await RawClient.SignIn(server, "ann");
        var nodes = await progress(client);
        // The match behind it opens only once this scene has been seen.
        await see(client, nodes[0].ID);
        await client.Send("MicroCampaignPlayGame", new JsonObject { ["NodeID"] = nodes[1].ID });
        await client.HearOf("MatchFound");

        var (match, seat) = server.Matches.Of(server.Accounts.Find("ann")!)!.Value;
        // Ann gives up her own seat: a lost match is enough for the tips to be dismissed.
        match.Post(() => match.Table.ResignMatch(seat));
        var told = await client.HearOf("RequestedHelpTips");
        // Dismissed tips come as bare IDs. They are looked up among the tips of the same message
        // to get names, and just one may be left.
        var known = told["dismissedTips"]!.AsArray().Select(static id => (string)id!);
        Assert.Equal(["DYK Charge"], told["tips"]!.AsArray().Where(tip => known.Contains((string)tip!["id"]!)).Select(static tip => (string)tip!["name"]!));
    }

    /// <summary>
    /// The server answers a seen scene with the same message as a won game. Waiting for it makes
    /// sure that a later request for progress comes after the change.
    /// </summary>
    private static async Task see(RawClient client, string node)
    {
        await client.Send("MicroCampaignMovieCompleted", new JsonObject { ["NodeID"] = node });
        await client.HearOf("MicroCampaignGameWon");
    }

    private static async Task<(string ID, string Status)[]> progress(RawClient client)
    {
        await client.Send("MicroCampaignGetProgress");
        var told = await client.HearOf("MicroCampaignProgress");
        return [.. told["Nodes"]!.AsArray().Select(static node => ((string)node!["CampaignID"]!, (string)node["Status"]!))];
    }

    /// <summary>
    /// Reads the account on the server and not what the client was told, so a test has to wait for
    /// the reply to its request first.
    /// </summary>
    private int gold() => Ledger.BalancesOf(server.Accounts.Find("ann")!)[Currency.Gold];
}
