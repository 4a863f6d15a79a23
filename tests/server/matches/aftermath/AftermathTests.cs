using System.Text.Json.Nodes;
using vantrel.server.campaigns;
using vantrel.server.matches.telling;
using vantrel.server.tests.matches.live;

namespace vantrel.server.tests.matches.aftermath;

public sealed class AftermathTests
{
    /// <summary>Whoever could choose what an easy match is played for would win ranks and prizes with it.</summary>
    [Theory]
    [InlineData("queue", 1)]
    [InlineData("situation", 0)]
    [InlineData("Room for Two", 0)]
    public async Task Win_CountsOnlyWhereTheServerSaysWhatItIsFor(string match, int counted)
    {
        using var server = LocalServer.Start(new() { OpponentPatience = TimeSpan.Zero });
        using var ann = await Playing.Join(server, "ann", 1);

        if (match == "queue")
        {
            await ann.Queue("Kindling");
        }
        else
        {
            var id = server.Content.Get<OwnMatches>().Named(match)?.ID ?? LocalServer.SolitaireOf("match-one-attack-from-winning");
            await ann.Say("VantrelRequestSinglePlayerMatch", ("solitaireID", $"{id}"), ("matchOptions", new JsonObject { ["ClientGameMode"] = Game.Ranked }));
        }

        await ann.Listen();
        var account = server.Accounts.Find("ann")!;
        var (live, seat) = server.Matches.Of(account)!.Value;
        live.Post(() => live.Table.ResignMatch(1 - seat));
        await ann.ListenToTheEnd();
        Assert.Equal(counted, account.Note<int>("MatchesWonAgainstComputer"));
    }
}
