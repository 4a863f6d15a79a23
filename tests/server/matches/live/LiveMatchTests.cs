using System.Text.Json.Nodes;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.tests.matches.live;

/// <summary>Matches over the real socket, by clients that know nothing but what they are told.</summary>
public sealed class LiveMatchTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { OpponentPatience = TimeSpan.Zero });

    public void Dispose()
    {
        server.Dispose();
        Assert.True(server.Complaints.Count == 0, string.Join('\n', server.Complaints));
    }

    [Fact]
    public async Task MatchesAgainstTheComputer_ArePlayedToTheirEnds()
    {
        await Task.WhenAll(Enumerable.Range(0, 20).Select(async seed =>
        {
            using var player = await player_(seed);
            await player.Say("VantrelRequestSinglePlayerDemoMatch", []);
            await player.PlayOn();
        }));
    }

    private async Task<Playing> player_(int seed)
    {
        var name = $"player{seed}";
        server.MakeAccount(name, "secret", "returning-player");
        return new Playing(server, await RawClient.SignIn(server, name), name, new Chooser(seed));
    }
}
