/*
 * Checks that runs outlast the server that began them. Each test starts a server on a temporary
 * folder, brings a run into some state, disposes of that server and starts a second one on the
 * same folder through `start`. What the second server knows of the run must therefore have come
 * from the folder, and it must have found nothing there to complain about.
 */
using System.Text.Json.Nodes;
using vantrel.server.runs;
using vantrel.server.runs.gauntlet;

namespace vantrel.server.tests.runs;

public sealed class RestartTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so no two cases share a folder.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("runs").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("gauntlet-midway", "SurvivalModeGetStatus", "SurvivalModeStatus")]
    [InlineData("forge-midway", "GetActiveDrafts", "ActiveDrafts")]
    [InlineData("draft-midway", "GetActiveDrafts", "ActiveDrafts")]
    [InlineData("crucible-pack", "CrucibleModeGetStatus", "CrucibleModeStatus")]
    public async Task Run_GoesOnWhereItWas(string situation, string question, string answer)
    {
        string before;

        // The block ends the first server before the second one opens the folder; a plain `using
        // var` would keep both running.
        using (var server = start())
        {
            server.MakeAccount("ann", "secret", situation);
            using var client = await RawClient.SignIn(server, "ann");

            // What was picked last counts too.
            foreach (var run in PickMode.AllOfThem.Select(mode => server.Runs.Of(server.Accounts.Find("ann")!, mode)).OfType<Run>())
            {
                // `OfType` has dropped the modes in which ann has no run. The first choice offered
                // is picked, and waiting for the answer makes sure that the pick is done before
                // the state is noted in `before`.
                await client.Send("DraftSelection", new JsonObject { ["instanceID"] = $"{run.ID}", ["choices"] = new JsonArray($"{run.Offer[0]}") });
                await client.Expect("DraftStateUpdated");
            }

            before = await ask(client);
        }

        using var later = start();
        using var back = await RawClient.SignIn(later, "ann");
        // The whole answers are compared as text, so a difference in any member shows.
        Assert.Equal(before, await ask(back));
        Assert.Empty(later.Complaints);

        async Task<string> ask(RawClient client)
        {
            await client.Send(question);
            return (await client.Expect(answer)).ToJsonString();
        }
    }

    [Fact]
    public async Task MatchThatWasInterrupted_StillCountsForItsRun()
    {
        // The server is disposed of in the middle of the match, which is neither won nor lost by
        // then.
        using (var server = start())
        {
            using var player = await Playing.Join(server, "ann", 1, "gauntlet-midway");
            await player.Say("SurvivalModePlayGame");
            await player.Listen();
        }

        using var later = start();
        using var back = await Playing.Join(later, "ann", 2, situation: null);
        await back.ComeBack();
        await back.SayInMatch("ResignGame");
        await back.HearOf("SurvivalModeProgress");
        var run = later.Runs.Of(later.Accounts.Find("ann")!, Gauntlet.Mode)!;
        // Read only after the progress message, when the server has dealt with the resignation,
        // which has to be among the two losses.
        Assert.Equal((3, 2), (run.Wins, run.LostTo.Count));
        Assert.Empty(later.Complaints);
    }

    private LocalServer start() => LocalServer.Start(new() { DataFolder = folder });
}
