/*
 * Checks what becomes of a player's tournament run when the player, their machine or the server is
 * gone for a while. Four of the five tests start a server on a data folder, bring a run into some
 * state, dispose that server, move the clock and start a second server on the same folder, so that
 * the second has to go on from what was stored. The clock is moved by hand: `until` and `playOn`
 * push it forward in small steps while they wait in real time for the server's background work.
 * xUnit makes a new object for each test, so clock and folder are shared by the servers of one
 * test, but not between tests.
 */
using vantrel.server.accounts;
using vantrel.server.conversations.tournaments;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;
using vantrel.server.rewards;
using vantrel.server.storage;
using vantrel.server.tournaments;
using vrk.testing;

namespace vantrel.server.tests.tournaments;

/// <summary>Whoever was away while the others of a cup played to the end does what they like when they come back.</summary>
public sealed class MissedCupTests : IDisposable
{
    /// <summary>
    /// Both servers of a test read this same clock, so the second one starts at the moment the
    /// first one stopped, plus what the test has added in between.
    /// </summary>
    private readonly StoppedClock clock = new();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("cups");

    /// <summary>
    /// The tests dispose their servers by `using` before xUnit calls this, so no server still works
    /// in the folder when it is deleted.
    /// </summary>
    public void Dispose() => folder.Delete(recursive: true);

    /// <param name="cup">Which one it was.</param>
    /// <param name="hasBegun">Whether the player had come to their match, not only been called.</param>
    /// <param name="minutes">How long they were away.</param>
    [Theory]
    [InlineData("lantern-cup", false, 45)]
    [InlineData("lantern-cup", false, 3 * 7 * 24 * 60)]
    [InlineData("lantern-cup", true, 30)]
    [InlineData("lantern-cup", true, 3 * 7 * 24 * 60)]
    [InlineData("ferry-rounds", false, 60)]
    [InlineData("crown-of-lanterns", true, 60)]
    [InlineData("night-market", false, 24 * 60)]
    public async Task WhoeverClosedTheGame_PlaysAnOrdinaryMatchToItsEnd(string cup, bool hasBegun, int minutes)
    {
        // The same settings serve both servers; the shared folder is what carries account, run and
        // match from one to the other.
        var settings = new LocalServerSettings { Time = clock, DataFolder = folder.FullName };

        using (var before = LocalServer.Start(settings))
        {
            before.MakeAccount("ann", "secret", cup);
            var run = Assert.Single(before.Tournaments.RunsOf(annOf(before)));
            // `run` is a record read once and doesn't change, so the stored run is looked up again
            // on each pass until it has its shard.
            await until(() => TournamentRuns.Find(annOf(before), run.ID)!.Shard is not null);

            if (cup != "night-market")
            {
                // Stops the first server no sooner than when the player has been called to a
                // match. The night-market case skips this wait and is cut off as soon as its run
                // has a shard.
                await until(() => before.NotificationsOf("ann").Any(static one => one.Contains("TournamentV2MatchReady", StringComparison.Ordinal)));
            }

            if (hasBegun)
            {
                // Nobody is signed in here; the passing of time alone has to bring the match into
                // the store, and `until` supplies that time.
                await until(() => before.KeptMatches.Find(annOf(before)) is not null);
            }
        }

        // 3 * 7 * 24 * 60 is 30240 minutes, three weeks in one step, while the shortest absence is
        // half an hour.
        clock.Moved += TimeSpan.FromMinutes(minutes);

        using var later = LocalServer.Start(settings);
        using var client = await RawClient.SignIn(later, "ann");
        // The ordinary match has to be begun, last some minutes and be won while the server
        // settles the old cup beside it.
        await playOn(later, begin(later));
        // `All` is also true of an empty list, so a run that has been cleared away counts as
        // ended, just like one that is stored as inactive.
        await until(() => TournamentRuns.Of(annOf(later)).All(static run => !run.IsActive));

        // Nobody is the champion who hasn't played for it.
        var best = $"{later.Content.Get<Economy>().ChestOf("diamond").ID}";
        // The prize is recognised by the ID of the diamond chest, which would stand in the text of
        // a notification that told of it.
        Assert.DoesNotContain(later.NotificationsOf("ann"), one => one.Contains(best, StringComparison.Ordinal));
        Assert.Empty(later.Complaints);
    }

    /// <summary>Whoever has won all matches of the day hasn't won the final with them.</summary>
    [Fact]
    public void WhoeverIsAwayWhenTheFinalBegins_IsThereWithTheLast()
    {
        var settings = new LocalServerSettings { Time = clock, DataFolder = folder.FullName };
        var run = Guid.NewGuid();

        using (var before = LocalServer.Start(settings))
        {
            before.MakeAccount("ann", "secret", "returning-player");
            var held = heldNow();

            // By the day alone they would have something better.
            while (Standings.Of(held, before.Content.Get<TournamentTable>(), held.End, []).Count(static one => one is { Wins: 5, Losses: 0 }) > 3)
            {
                // Goes on day by day until at most three in the day's final standings have five
                // wins and no loss. With four or more of them the loop would move on once more.
                // `held` has to be read again after each step, since it describes the tournament
                // of the earlier day.
                clock.Moved += TimeSpan.FromDays(1);
                held = heldNow();
            }

            var now = clock.GetUtcNow().ToUnixTimeMilliseconds();
            // The five wins are written straight into the store instead of being played.
            // `Enumerable.Repeat` gives the same record five times, so they share even their game
            // ID.
            TournamentRuns.Keep(annOf(before), new TournamentRun(run, held.ID, held.Number, held.Of.Name, 1)
            {
                Matches = [.. Enumerable.Repeat(new TournamentMatch(Guid.NewGuid(), IsWon: true, Guid.NewGuid(), "Bea", "", now, now), 5)],
            });

            HeldTournament heldNow() => before.Tournaments.Held.First(static one => one.Of.Name == "crown-of-lanterns");
        }

        clock.Moved += TimeSpan.FromDays(2);
        using var later = LocalServer.Start(settings);
        later.Tournaments.Prizes.Settle();
        // Exactly one prize for the rank, and in it exactly one bronze chest: five wins out of
        // five don't lift the player above those who went on in the final.
        var chest = Assert.IsType<VantrelChestReward>(Assert.Single(TournamentRuns.Find(annOf(later), run)!.RankPrizes));
        Assert.Equal([later.Content.Get<Economy>().ChestOf("bronze").ID], chest.Chests);
        Assert.Empty(later.Complaints);
    }

    [Fact]
    public async Task WhoseMachineHasSlept_GoesOnWithTheirMatch()
    {
        // This server runs through the whole test; nothing is stored and read back, and the clock
        // alone jumps.
        using var server = LocalServer.Start(new LocalServerSettings { Time = clock });
        server.MakeAccount("ann", "secret", "lantern-cup");
        using var client = await RawClient.SignIn(server, "ann");
        Assert.Single(server.Tournaments.RunsOf(annOf(server)));
        await until(() => server.NotificationsOf("ann").Any(static one => one.Contains("TournamentV2MatchReady", StringComparison.Ordinal)));
        var match = begin(server);
        // The hour passes in one step while the match is live, as it does for a process on a
        // machine that wakes up. `playOn` then demands that the very same match is still there.
        clock.Moved += TimeSpan.FromHours(1);
        await playOn(server, match);
        Assert.Empty(server.Complaints);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverComesBackAfterTheWeek_IsLedIntoNoMatchOfIt(bool isFirst)
    {
        var settings = new LocalServerSettings { Time = clock, DataFolder = folder.FullName };

        using (var before = LocalServer.Start(settings))
        {
            before.MakeAccount("ann", "secret", "weekend-league");
            using var client = await RawClient.SignIn(before, "ann");
            var run = Assert.Single(before.Tournaments.RunsOf(annOf(before)));
            // The prepared run has matches already. In the first case they are taken out and a fee
            // of 500 gold is put in, which makes it a paid entry without a match; in the second it
            // stays as it was.
            run = isFirst ? run with { Matches = [], Fee = new Money(Currency.Gold, 500) } : run;
            // The changed run has to be stored before the match begins, so that the second server
            // finds it in this state too.
            TournamentRuns.Keep(annOf(before), run);
            StartTournamentV2Game.Begin(before.SessionOf("ann")!, annOf(before), before.Tournaments.Find(run)!, run);
            // The server may be disposed only when the match is in the store, or the second server
            // would have nothing that it could wrongly resume.
            await until(() => before.KeptMatches.Find(annOf(before)) is not null);
        }

        clock.Moved += TimeSpan.FromDays(10);
        using var later = LocalServer.Start(settings);
        // Ten days are more than the week, so settling ends the run, and the match kept for it has
        // to go as well.
        later.Tournaments.Prizes.Settle();
        Assert.Null(later.KeptMatches.Find(annOf(later)));
    }

    /// <summary>It didn't note when a round has to be over.</summary>
    [Fact]
    public async Task RoundOfAnOlderServer_GoesOn()
    {
        var settings = new LocalServerSettings { Time = clock, DataFolder = folder.FullName };
        Guid game;

        using (var before = LocalServer.Start(settings))
        {
            before.MakeAccount("ann", "secret", "lantern-cup");
            Assert.Single(before.Tournaments.RunsOf(annOf(before)));
            await until(() => before.KeptMatches.Find(annOf(before)) is not null);
            // Noted so that the end of the test can tell the same match from a new one.
            game = before.KeptMatches.Find(annOf(before))!.Value.Game.ID;
        }

        // Opened between the two servers and closed again before the second starts, so the change
        // is on disk when that one reads its shards.
        using (var disk = new Database(Path.Combine(folder.FullName, "server.db")))
        {
            // Without a WHERE it takes the field out of all stored shards; SQLite's json_remove
            // leaves the rest of the JSON as it is.
            disk.Run("UPDATE shards SET shard = json_remove(shard, '$.disappears')");
        }

        using var later = LocalServer.Start(settings);
        using var client = await RawClient.SignIn(later, "ann");
        // Signing in has to be enough to be back in the match; the test begins none itself.
        Assert.Equal(game, later.Matches.Of(annOf(later))?.Match.Game.ID);
    }

    /// <summary>
    /// Asks the given server each time, because the account must be that server's own and not the
    /// one of the server before it.
    /// </summary>
    private static Account annOf(LocalServer server) => server.Accounts.Find("ann")!;

    /// <summary>
    /// Begins a match with an empty `Purpose`, so it names no tournament. The null from `Begin` is
    /// what success looks like here; the match itself has to be fetched through `Of`.
    /// </summary>
    private static LiveMatch begin(LocalServer server)
    {
        Assert.Null(server.Matches.Begin(server.SessionOf("ann")!, server.Matches.AnySetup(), new Purpose()));
        return server.Matches.Of(annOf(server))!.Value.Match;
    }

    /// <summary>For some minutes, and wins.</summary>
    private async Task playOn(LocalServer server, LiveMatch match)
    {
        // Twenty steps of ten seconds are 200 seconds on the server's clock, but about 2.4 seconds
        // of real time, which gives background work a chance to disturb the match.
        for (var i = 0; i < 20; i++)
        {
            clock.Moved += TimeSpan.FromSeconds(10);
            await Task.Delay(120, TestContext.Current.CancellationToken);
        }

        // Compares the match itself, not just whether there is one, so a match that was replaced
        // meanwhile fails too.
        Assert.Equal((match, false), (server.Matches.Of(annOf(server))?.Match, match.IsOver));
        // Handed to the match by `Post`, so the result need not be there when the call returns,
        // and the next line waits for it. Seat 1 resigns, which makes seat 0 the winner.
        match.Post(() => match.Table.ResignMatch(1));
        await until(() => match.IsOver);
        Assert.Equal(0, match.Table.Match.Result?.Winner);
        Assert.Null(server.Matches.Of(annOf(server)));
    }

    /// <summary>
    /// Waits for a condition while time goes on for the server, one second for each pass of at
    /// least 20 milliseconds. `i` may reach 600; the pass with 601 fails the test, after some
    /// twelve real seconds or more. Waiting thus uses up to ten minutes of tournament time, which
    /// matters where a round could run out.
    /// </summary>
    private async Task until(Func<bool> condition)
    {
        for (var i = 0; !condition(); i++)
        {
            Assert.InRange(i, 0, 600);
            clock.Moved += TimeSpan.FromSeconds(1);
            await Task.Delay(20, TestContext.Current.CancellationToken);
        }
    }
}
