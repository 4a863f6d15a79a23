/*
 * Checks the ladder as clients get to see it, in board answers, in single ranks and in the scores
 * sent for friends, and then the rivals who fill it. Each test has a server of its own with two
 * accounts: ann, whose score is 1260, and ben, who has no rank, and the expected numbers rest on
 * just these two. The tests of boards and friends sign in and exchange messages, whereas the one
 * of the rivals asks the server's content directly and needs no client.
 */
using System.Text.Json.Nodes;
using vantrel.server.leagues;

namespace vantrel.server.tests.leagues;

public sealed class BoardTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    public BoardTests()
    {
        server.MakeAccount("ann", "secret", "master");
        server.MakeAccount("ben", "secret", "returning-player");
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task Players_StandAmongAllOthers_AndWhoHasNoRankHasNoPlace()
    {
        using var ann = await RawClient.SignIn(server, "ann");
        using var ben = await RawClient.SignIn(server, "ben");
        // The last name belongs to no board. It has to be missing from the answer without spoiling
        // it, and the other two have to come in the order asked for.
        string[] boards = ["RankedLeaderboard", "LimitedLeaderboard", "NoSuchBoard"];
        await ann.Send(
            "GetLeaderBoardRankings", new JsonObject { ["boardNames"] = new JsonArray([.. boards.Select(static board => (JsonNode)board)]), ["count"] = 1000 });
        var entries = (await ann.Expect("LeaderBoardRankings"))["entries"]!.AsObject();
        Assert.Equal(boards[..2], entries.Select(static one => one.Key));
        var all = entries["RankedLeaderboard"]!.AsArray();
        Assert.Equal(all.Select(static one => (double)one!["score"]!).OrderDescending(), all.Select(static one => (double)one!["score"]!));

        // Equal ones share their place.
        Assert.All(all, one => Assert.Equal(1 + all.Count(other => (double)other!["score"]! > (double)one!["score"]!), (int)one!["rank"]!));
        var own = all.Single(static one => (string?)one!["username"] == "ann")!;
        Assert.Equal(1260, (double)own["score"]!);

        // A question about one's own rank must give the place that the whole board showed, and -1
        // to ben, who isn't on it.
        foreach (var (client, rank) in new[] { (ann, (int)own["rank"]!), (ben, -1) })
        {
            await client.Send("VantrelGetUsersRank", new JsonObject { ["boardNames"] = new JsonArray("RankedLeaderboard") });
            Assert.Equal(rank, (int)(await client.Expect("LeaderBoardUserRank"))["entries"]!["RankedLeaderboard"]!["rank"]!);
        }
    }

    /// <summary>Clients take whoever has no score for one of the best.</summary>
    [Fact]
    public async Task Friends_AlwaysHaveAScore()
    {
        server.Befriend("ann", "ben");
        using var ben = await RawClient.SignIn(server, "ben");
        await ben.Send("VantrelRequestFriendAttributes");
        var friends = (await ben.Expect("VantrelFriendAttributes"))["friendAttributes"]!.AsArray();
        // Single also proves that each friend has this attribute exactly once, since it throws for
        // none and for two.
        int[] scores = [.. friends.Select(static one => one!["friendAttributes"]!
            .AsArray()
            .Where(static attribute => (int)attribute!["name"]! == 400600)
            .Select(static attribute => (int)attribute!["value"]!)
            .Single())];
        Assert.Equal(-1, scores[0]);
        Assert.Contains(1260, scores);
    }

    [Fact]
    public void Rivals_GetOnWithTheSeason_AndStayWhoTheyAre()
    {
        var (rivals, season) = (server.Content.Get<Rivals>(), Season.Of(new DateTimeOffset(2026, 12, 5, 0, 0, 0, TimeSpan.Zero)));
        // Both lists are of one season, so the same index has to mean the same rival. The names
        // are compared before the scores are paired, because the pairs mean nothing otherwise.
        Contender[] early = [.. rivals.On("Constructed", season, season.Start)], late = [.. rivals.On("Constructed", season, season.End)];
        Assert.Equal(400, early.Select(static one => one.ID).Distinct().Count());
        Assert.Equal(early.Select(static one => one.Name), late.Select(static one => one.Name));
        Assert.All(early.Zip(late), static pair => Assert.True(pair.First.Score <= pair.Second.Score));
        // The end of a season is already the first moment of the next one, which starts with
        // somebody else at the top.
        Assert.NotEqual(early[0].Name, rivals.On("Constructed", Season.Of(season.End), season.End).First().Name);
    }
}
