/*
 * Plays matches on local servers through real clients and disturbs them: with senseless messages,
 * an exception inside the match, a flood, a server cut off, a disk that refuses writes and a
 * record that can't be replayed. Most tests join two clients, let begin bring them into one match,
 * and answer a few offers before the disturbance. Work handed to LiveMatch.Post runs in the
 * match's own order, which recordOf uses to wait until earlier work is done. Tests that restart a
 * server share its data through the folder.
 */
using System.Text.Json.Nodes;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.storage;
using vrk.testing;

namespace vantrel.server.tests.matches.live;

/// <summary>Nothing that a client says, and nothing that fails, ends a match for the other player.</summary>
public sealed class RubbishTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test finds another one's data here.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("server-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task WhateverClientsSay_MatchesGoOnToTheirEnd()
    {
        using var server = start();
        // Four matches run at once on one server. The seeds 0 to 3 and their complements -1 to -4
        // give the eight clients different choices.
        await Task.WhenAll(Enumerable.Range(0, 4).Select(async seed =>
        {
            using var ann = await Playing.Join(server, $"ann{seed}", seed, rubbish: new Rubbish(seed));
            using var ben = await Playing.Join(server, $"ben{seed}", ~seed, rubbish: new Rubbish(~seed));
            await begin(
                server, ann, ben, match: $"{seed} kindling;health=9;power=9x1.1;play=1.10,1.16,2.14 high-water;health=9;power=9x1.4;play=1.43,1.45,2.14");
            await Task.WhenAll(ann.PlayOn(), ben.PlayOn());
            Assert.DoesNotContain("ServerCrash", ann.Mirror.Ended!.ToJsonString());
        }));
        // Complaints may come up here, but only about moves that weren't allowed; an exception of
        // another kind would fail this.
        Assert.All(server.Complaints, static complaint => Assert.Contains("nobody allowed", complaint));
    }

    [Fact]
    public async Task WhatFailsHalfway_IsUndone_AndCostsOnlyTheSessionThatWantedIt()
    {
        using var server = start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        var running = await begin(server, ann, ben);
        await Task.WhenAll(ann.PlayOn(offers: 1), ben.PlayOn(offers: 1));
        var before = await recordOf(running);

        running.Post(
            () =>
            {
                // Decides for seat 0 until it has nothing left to decide, so that the match has
                // really moved on when the exception comes.
                while (running.Table.Match.DecisionOf(0) is { } decision)
                {
                    running.Table.DecideFor(0, decision);
                }

                throw new InvalidOperationException("A rule is broken.");
            },
            server.SessionOf("ann")!,
            seat: 0);

        // They see nothing of it but the board, as it was.
        await ben.LookBack();
        Assert.Equal(2, ben.Mirror.Told.Count(static told => told == "VantrelSerializedGameState"));
        // The decisions made before the exception must be gone from the record too.
        Assert.Equal(before, await recordOf(running));
        Assert.Contains("A rule is broken.", Assert.Single(server.Complaints));

        // Ann's session ended with the failure, so she signs in anew; her account exists already,
        // hence no situation.
        using var back = await Playing.Join(server, "ann", 3, situation: null);
        await back.ComeBack();
        await Task.WhenAll(back.PlayOn(), ben.PlayOn());
        Assert.DoesNotContain("ServerCrash", ben.Mirror.Ended!.ToJsonString());
        Assert.Single(server.Complaints);
    }

    [Fact]
    public async Task WhoTalksWithoutEnd_LosesTheSession_AndTheOtherOnePlaysOn()
    {
        using var server = start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        var running = await begin(server, ann, ben);

        // The match has no time just now.
        using var busy = new ManualResetEventSlim();
        // Holds up the match's work until busy is set, so that what Ann says piles up instead of
        // being heard.
        running.Post(() => busy.Wait(Patience.Longest));

        // So much may come at once after a broken line.
        await say(500);
        // An answer to something outside the match shows that her session has outlived the first
        // 500 messages.
        await ann.Say("GetAvailableProducts");
        await ann.HearOf("AvailableProducts");

        // With these, 1500 messages wait at once, which is more than the match takes from one
        // session.
        await say(1000);
        await Patience.Until(() => server.SessionOf("ann") is null);

        // Ben can't go on before this, as his answers wait behind the same work.
        busy.Set();
        await ben.PlayOn(offers: 1);
        Assert.Contains("more than a match can hear", Assert.Single(server.Complaints));

        async Task say(int times)
        {
            for (var i = 0; i < times; i++)
            {
                await ann.SayInMatch("Replay");
            }
        }
    }

    /// <summary>The other server finds what was written when the first one was cut off in the middle.</summary>
    [Fact]
    public async Task MatchBetweenPeople_GoesOnAfterTheServerWasEndedByForce()
    {
        using var server = LocalServer.Start(new() { DataFolder = Path.Combine(folder, "one") });
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        var running = await begin(server, ann, ben, winsNeeded: 2);
        await Task.WhenAll(ann.PlayOn(offers: 1), ben.PlayOn(offers: 1));
        // Ben wins the first game by this. Two wins are needed, so the match goes on to a second
        // one.
        await ann.SayInMatch("ResignGame");

        foreach (var player in new[] { ann, ben })
        {
            await player.ListenFor("VantrelSideboardSelectionRequired");
            await player.SayInMatch("SideboardSelection", ("ready", true), ("first", true));
        }

        await Task.WhenAll(ann.ListenFor("MulliganChoiceRequired"), ben.ListenFor("MulliganChoiceRequired"));
        await Task.WhenAll(ann.PlayOn(offers: 1), ben.PlayOn(offers: 1));
        var before = await recordOf(running);
        // The first server still runs, so the copy holds only what was written along the way, and
        // nothing that an orderly end might add.
        copy("one", "other");

        using var later = LocalServer.Start(new() { DataFolder = Path.Combine(folder, "other") });
        using var annLater = await Playing.Join(later, "ann", 3, situation: null);
        using var benLater = await Playing.Join(later, "ben", 4, situation: null);
        var options = (await annLater.ComeBack())["gameOptions"]!;
        // The second game is on and Ben's win is still known, though this server never saw the
        // first game.
        Assert.Equal(("2", $"""["{ben.AccountID}"]"""), ((string)options["GameNumber"]!, (string)options["PlayerWonList"]!));
        Assert.Equal(before, await recordOf(later.Matches.Of(later.Accounts.Find("ben")!)!.Value.Match));
        await benLater.ComeBack();
        // Ben's second win ends the match, which shows that the first one counts on the new server
        // as well.
        await annLater.SayInMatch("ResignGame", ("gameNum", 2));
        await Task.WhenAll(annLater.ListenToTheEnd(), benLater.ListenToTheEnd());
        Assert.Empty(later.Complaints);
    }

    /// <summary>The match is written down anew each time that it goes on. Whoever has won one game hasn't won two by that.</summary>
    [Fact]
    public async Task GameThatIsOver_CountsOnce_HoweverOftenTheServerEnds()
    {
        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            using var ann = await Playing.Join(server, "ann", 1);
            using var ben = await Playing.Join(server, "ben", 2);
            var running = await begin(server, ann, ben, winsNeeded: 2);
            await ann.SayInMatch("ResignGame", ("gameNum", 1));
            await ben.ListenFor("VantrelSideboardSelectionRequired");
            // Only the waiting matters here: the result of the game has to be on disk before the
            // server ends.
            await recordOf(running);
        }

        // Twice, because the first restart writes the match down anew and the second one reads
        // that.
        for (var times = 1; times <= 2; times++)
        {
            using var later = LocalServer.Start(new() { DataFolder = folder });
            using var ben = await Playing.Join(later, "ben", 2 + times, situation: null);
            await ben.ComeBack();
            var running = later.Matches.Of(later.Accounts.Find("ben")!)!.Value.Match;
            await recordOf(running);
            // Ben sits at seat 1. Were his win counted again on a restart, this would be [1, 1].
            Assert.Equal([1], running.Game.Series.Winners);
        }
    }

    /// <summary>The journal often lies on the same disk.</summary>
    [Fact]
    public async Task WhatCantBeWrittenDown_IsWrittenLater_AndTheMatchGoesOn()
    {
        // The log fails as well, so reporting the failed write mustn't stop the match either.
        using var server = LocalServer.Start(new() { DataFolder = folder, Log = static _ => throw new IOException("No space left on device") });
        using var player = await Playing.Join(server, "ann", 1);
        var disk = server.Accounts.Find("ann")!.Database;
        server.BeginMatch("ann", "7 kindling high-water");
        var running = server.Matches.Of(server.Accounts.Find("ann")!)!.Value.Match;
        await player.Say("ReconnectToGame", ("gameID", running.Game.ID.ToString()));
        // Waits until the beginning is written, before the disk stops taking anything.
        await recordOf(running);

        // SQLite refuses changes on this connection from here on, while reading still works.
        disk.Run("PRAGMA query_only = ON");
        await player.PlayOn(offers: 5);
        disk.Run("PRAGMA query_only = OFF");
        // One more answer gives the match an occasion to write again.
        await player.PlayOn(offers: 1);
        // The kept record must also hold the five answers given while nothing could be written.
        Assert.Equal(await recordOf(running), server.KeptMatches.Find(server.Accounts.Find("ann")!)!.Value.Record);
        Assert.Empty(server.Complaints);
    }

    /// <summary>The cards were others when it was played.</summary>
    [Fact]
    public async Task MatchThatCantGoOn_EndsWithoutAResult_AndBothHearOfIt()
    {
        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            using var ann = await Playing.Join(server, "ann", 1);
            using var ben = await Playing.Join(server, "ben", 2);
            var running = await begin(server, ann, ben);
            // The pieces must be written before they are changed below, or the update would miss
            // them.
            await recordOf(running);
            using var disk = new Database(Path.Combine(folder, "server.db"));
            // Adds a move to each stored piece that can't be repeated when the next server replays
            // the match.
            disk.Run("UPDATE pieces SET text = text || ' 1.play:999'");
        }

        using var later = LocalServer.Start(new() { DataFolder = folder });

        foreach (var name in new[] { "ann", "ben" })
        {
            using var player = await RawClient.SignIn(later, name);
            Assert.Contains("PlayerNotInGame", player.Greetings);
            Assert.Contains("general.gamecrash.body", Assert.Single(later.NotificationsOf(name)), StringComparison.Ordinal);
        }
    }

    /// <summary>
    /// Ten minutes for turns and answers keep the clocks from deciding anything while a test waits.
    /// </summary>
    private static LocalServer start() => LocalServer.Start(new() { TurnTime = TimeSpan.FromMinutes(10), AnswerTime = TimeSpan.FromMinutes(10) });

    /// <summary>Both play each other from now on.</summary>
    private static async Task<LiveMatch> begin(LocalServer server, Playing one, Playing other, int winsNeeded = 1, string match = "7 kindling high-water")
    {
        var game = server.BeginMatch(one.Username, match, other.Username, winsNeeded).ToString();

        // Returns only after both have heard of the match, so that neither misses what a test does
        // next.
        foreach (var player in new[] { one, other })
        {
            await player.Say("ReconnectToGame", ("gameID", game));
            await player.HearOf("MatchFound");
        }

        return server.Matches.Of(server.Accounts.Find(one.Username)!)!.Value.Match;
    }

    /// <summary>Once all is done, and written down, that was said so far.</summary>
    private static async Task<string> recordOf(LiveMatch running)
    {
        var record = new TaskCompletionSource<string>();
        // The outer work comes after what was posted before it; the inner one gets in line again,
        // behind what that work still brought about, such as writing.
        running.Post(() => running.Post(() => record.SetResult($"{running.Table.Match.Record}")));
        return await record.Task.WaitAsync(Patience.Longest);
    }

    /// <summary>
    /// Takes only the files directly in the folder, and fails if one of them is already there.
    /// </summary>
    private void copy(string from, string to)
    {
        Directory.CreateDirectory(Path.Combine(folder, to));

        foreach (var file in Directory.GetFiles(Path.Combine(folder, from)))
        {
            File.Copy(file, Path.Combine(folder, to, Path.GetFileName(file)));
        }
    }
}
