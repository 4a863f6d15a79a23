using System.Text.Json.Nodes;
using vantrel.server.matches.telling;
using vrk.testing;

namespace vantrel.server.tests.sessions;

/// <summary>Somebody has opened the game twice. Each window has a server of its own, and both servers have the same data.</summary>
public sealed class OpenedTwiceTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("server-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task OnlyWhereThePlayerHasSignedInLast_AnythingIsDone()
    {
        using var server = LocalServer.Start(new() { DataFolder = folder });
        using var other = LocalServer.Start(new() { DataFolder = folder });
        server.MakeAccount("ann", "secret", "returning-player");
        using var first = await RawClient.SignIn(server, "ann");
        using var second = await RawClient.SignIn(other, "ann");

        await first.Send("SetClientStorage", new JsonObject { ["data"] = "old" });
        await first.HearOf("AccountDuplicateLogin");
        await second.Send("GetClientStorage");
        Assert.NotEqual("old", (string?)(await second.HearOf("ClientStorageRetrieved"))["data"]);

        // They go on in the first window after all.
        using var again = await RawClient.SignIn(server, "ann");
        await second.Send(1, RawClient.PingPong, """{"name":"Ping","value":{}}""");

        while ((await second.Read()).Flags != RawClient.PingPong)
        {
            // It hears something else first.
        }

        await second.HearOf("AccountDuplicateLogin");
    }

    /// <summary>Its clock runs on in the window that they have left.</summary>
    [Fact]
    public async Task AMatch_IsAsThePlayerHasLeftIt_InWhicheverWindow()
    {
        using var server = LocalServer.Start(new() { DataFolder = folder });
        using var other = LocalServer.Start(new() { DataFolder = folder, TurnTime = TimeSpan.FromMinutes(10), AnswerTime = TimeSpan.FromMinutes(10) });
        using var first = await Playing.Join(server, "ann", 1);
        var account = server.Accounts.Find("ann")!;
        server.Matches.Begin(server.Registry.Of(account)!, server.Matches.AnySetup(), new Purpose("Versus") { IsTimed = true }, "Ranked");
        await first.HearOf("MatchFound");
        await first.Listen();
        var left = server.Matches.Of(account)!.Value.Match;

        using var second = await Playing.Join(other, "ann", 2, situation: null);
        await second.ComeBack();
        await second.Listen();

        while (other.Matches.Of(account)!.Value.Match.Table.Match.Round < 3)
        {
            await second.PlayOn(1);
            await second.Listen();
        }

        using var again = await Playing.Join(server, "ann", 3, situation: null);
        await again.ComeBack();
        Assert.Equal($"{other.Matches.Of(account)!.Value.Match.Table.Match.Record}", $"{server.Matches.Of(account)!.Value.Match.Table.Match.Record}");
        left.GiveUp(0);
        await Patience.Until(() => left.IsOver);
        await again.Win(turn: 4);
        Assert.Equal((1, 1), (account.Note<int>("MatchesWonAgainstComputer"), server.Leagues.StandingsOf(account)["Constructed"].Played));
    }
}
