/*
 * Starts servers on this machine, has clients sign in, and checks what they are told while matches
 * are played, given up, interrupted and taken up again. Clients usually join, then queue or come
 * back to a prepared match, answer offers with PlayOn, and listen until the end; their Mirror
 * holds what they have been told. Where a test must reach into a running match, it posts a step to
 * it, and such steps run one after another. Time passes either by a StoppedClock that is moved by
 * hand, or by limits of some milliseconds. Many tests end by requiring that the server has noted
 * no complaints.
 */
using System.Collections;
using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.conversations.friends;
using vantrel.server.conversations.inMatchStatus;
using vantrel.server.conversations.matches;
using vantrel.server.friends;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;
using vantrel.server.notifications;
using vantrel.server.sessions;
using vrk.testing;

namespace vantrel.server.tests.matches.live;

/// <summary>Matches over the real socket, by clients that know nothing but what they are told.</summary>
public sealed class LiveMatchTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new object of this class for each case, so cases don't share the
    /// folder. Servers that one test starts with it do share it, which is how a later one finds the
    /// matches of an earlier one.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("server-").FullName;

    /// <summary>
    /// Runs after the test method has returned, when the servers that used the folder have been
    /// disposed of; files that are still open could keep it from being deleted.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task AgainstTheComputer_EveryMatchCanBePlayedToItsEnd()
    {
        using var server = start();
        // Eight players with accounts and seeds of their own play at the same time on one server,
        // so that matches which disturb each other would show as well.
        await Task.WhenAll(Enumerable.Range(0, 8).Select(async seed =>
        {
            using var player = await Playing.Join(server, $"player{seed}", seed);
            await player.Say("VantrelRequestSinglePlayerDemoMatch");
            await player.HearOf("MatchFound");
            await player.PlayOn(offers: 1);
            // The setup is read from the table while the match still goes on. Its two sides are
            // compared as text, which shows that the computer doesn't play the same deck as the
            // player.
            var setup = server.Matches.Of(server.Accounts.Find($"player{seed}")!)!.Value.Match.Table.Match.Record.Setup;
            Assert.NotEqual($"{setup.One}", $"{setup.Other}");
            await player.PlayOn();

            // The next match can begin at once.
            await player.Say("VantrelRequestSinglePlayerDemoMatch");
            await player.HearOf("MatchFound");
            await player.Listen();
            await player.SayInMatch("ResignGame", ("gameNum", 1));
            await player.PlayOn();
            Assert.Contains("Resigned", player.Mirror.Ended!["loserMap"]!.ToJsonString());
        }));
        requireNoComplaints(server);
    }

    [Fact]
    public async Task TwoWhoWaitInOneQueue_PlayEachOther()
    {
        // With a minute of patience the second player has time to come before the computer takes
        // the place. Tests that leave it at zero play against the computer at once.
        using var server = start(patience: TimeSpan.FromMinutes(1));
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        await ann.Queue("Kindling");
        // The second request is meant to fail: the first brings MatchQueueEntered, this one
        // MatchQueueJoinFailed. Leaving and queueing again then shows that the refusal hasn't
        // spoiled the place in the queue.
        await ann.Queue("Kindling");
        await ann.HearOf("MatchQueueEntered");
        Assert.Equal("matchmaking.error.alreadyInQueue", (string)(await ann.HearOf("MatchQueueJoinFailed"))["failureType"]!["id"]!);
        await ann.Say("CancelMatchRequest");
        await ann.HearOf("MatchQueueLeft");
        await ann.Queue("Kindling");
        await ben.Queue("High Water");

        var options = (await ann.HearOf("MatchFound"))["gameOptions"]!;
        Assert.Equal(("VantrelOneVsOne", "ben"), ((string)options["gameHandler"]!, (string)options["OpponentName"]!));
        await Task.WhenAll(ann.PlayOn(), ben.PlayOn());
        // Both clients must have been told of the same loser in the same words, whoever it was.
        Assert.Equal(ann.Mirror.Ended!["loserMap"]!.ToJsonString(), ben.Mirror.Ended!["loserMap"]!.ToJsonString());
        requireNoComplaints(server);
    }

    /// <summary>Otherwise they could keep somebody from playing for a whole evening. Friends may want to spend it that way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverGivesUpAtOnce_DoesntMeetTheSamePlayerAgainThatDay_UnlessTheyAreFriends(bool areFriends)
    {
        using var server = start(patience: TimeSpan.FromMinutes(1));
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        await Task.WhenAll(ann.Queue("Kindling"), ben.Queue("Kindling"));
        await Task.WhenAll(ann.Listen(), ben.Listen());
        // Ben resigns before he has answered anything, which is what counts as giving up at once.
        await ben.SayInMatch("ResignGame", ("gameNum", 1));
        await Task.WhenAll(ann.ListenToTheEnd(), ben.ListenToTheEnd());

        if (areFriends)
        {
            // They become friends after the first match, so both cases are alike until the second
            // time that they queue.
            server.Befriend("ann", "ben");
        }

        foreach (var player in (Playing[])[ann, ben])
        {
            // Both were told of entering a queue before the first match. What they heard then must
            // be forgotten, or it could be taken for the answer to the new request.
            player.Forget();
            await player.Queue("Kindling");
            await player.HearOf("MatchQueueEntered");
        }

        // Whoever isn't paired still waits, as the computer doesn't come within the minute. So
        // strangers must both be waiting, and friends must both have left the queue for a match.
        Assert.All(["ann", "ben"], name => Assert.Equal(!areFriends, server.Matches.IsWaiting(server.Accounts.Find(name)!)));
        requireNoComplaints(server);
    }

    /// <summary>
    /// The text of a match begins with its seed, then names the two sides, and may end with deeds
    /// such as 1.begins. A side is a deck, followed by what it has at the start, such as health,
    /// power, or cards in play and in hand. The number beside it says how many offers the first
    /// client answers before the second one signs in.
    /// </summary>
    [Theory]
    [InlineData("7 kindling high-water", 1, TestDisplayName = "While first hands are chosen")]
    [InlineData("7 kindling;health=900;power=9x1.1;play=1.10,1.10,1.16 high-water;health=900;power=9x1.4;play=1.43,1.45", 12)]
    [InlineData("8 kindling;health=900;power=9x1.1;play=1.10,1.10,1.16 high-water;health=900;power=9x1.4;play=1.43,2.14", 25)]
    public async Task WhoSignsInAnew_PlaysOn(string match, int offers)
    {
        using var server = start();
        server.MakeAccount("ann", "secret", "returning-player");
        PreparedMatch.SetForSignIn(server.Accounts.Find("ann")!, match);

        using var before = await Playing.Join(server, "ann", 1, situation: null);
        await before.ComeBack();
        await before.PlayOn(offers);

        // The first client is still connected, so this one takes over a match that nobody has
        // left. The same game ID must come back, marked as a reconnection.
        using var after = await Playing.Join(server, "ann", 2, situation: null);
        Assert.Equal("true", (string)(await after.ComeBack())["gameOptions"]!["Reconnecting"]!);
        Assert.Equal(before.Found!["gameID"]!.ToJsonString(), after.Found!["gameID"]!.ToJsonString());
        await after.PlayOn(offers: 40);
        requireNoComplaints(server);
    }

    [Fact]
    public async Task MatchAgainstTheComputer_GoesOnAfterTheServerHasStopped()
    {
        string before;

        // The block disposes of the first server before the second one opens the same folder. The
        // match can therefore only come from what has been written there.
        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            server.MakeAccount("ann", "secret", "returning-player");
            PreparedMatch.SetForSignIn(
                server.Accounts.Find("ann")!, "7 kindling;health=900;power=9x1.1;play=1.10,1.16 high-water;health=900;power=9x1.4;play=1.43,1.45");
            using var player = await Playing.Join(server, "ann", 1, situation: null);
            await player.ComeBack();
            await player.PlayOn(offers: 25);
            // Waits until the player is asked again. If the record were read while the computer
            // still moved, it could be shorter than the one that is kept, and the comparison below
            // would fail.
            await player.Listen();
            before = recordOf(server);
        }

        using var later = LocalServer.Start(new() { DataFolder = folder });
        using var back = await Playing.Join(later, "ann", 2, situation: null);
        await back.ComeBack();
        // Compared before the player who is back answers anything, since each answer would make
        // the record longer.
        Assert.Equal(before, recordOf(later));
        await back.PlayOn(offers: 10);
        await back.SayInMatch("ResignGame");
        await back.ListenToTheEnd();
        requireNoComplaints(later);
        // A match that has ended must not be kept any longer, or it would be brought back at the
        // next start.
        Assert.Null(later.KeptMatches.Find(later.Accounts.Find("ann")!));

        static string recordOf(LocalServer server) => $"{server.Matches.Of(server.Accounts.Find("ann")!)!.Value.Match.Table.Match.Record}";
    }

    /// <summary>Somebody has opened the game once more in the middle of a match, and closed it again.</summary>
    [Fact]
    public async Task MatchThatIsOver_DoesntComeBack_AlsoIfItWasSeenInAnotherWindow()
    {
        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            using var player = await Playing.Join(server, "ann", 1);
            await player.Queue("Kindling");
            await player.ListenFor("MulliganChoiceRequired");

            // The second server reads the match from the shared folder while the first still runs
            // it. It is closed again before the match ends, so whatever it leaves behind there can
            // know nothing of the end.
            using (var other = LocalServer.Start(new() { DataFolder = folder }))
            using (var again = await Playing.Join(other, "ann", 2, situation: null))
            {
                await again.ComeBack();
            }

            // Back on the first server, the player ends the match there. That end has to win over
            // what the other server has seen.
            using var returned = await Playing.Join(server, "ann", 3, situation: null);
            await returned.ComeBack();
            await returned.SayInMatch("ResignGame");
            await returned.ListenToTheEnd();
        }

        // A third server knows nothing but the folder. Were the match still kept as unfinished,
        // the greeting would contain PlayerStillInGame.
        using var later = LocalServer.Start(new() { DataFolder = folder });
        using var back = await Playing.Join(later, "ann", 4, situation: null);
        Assert.DoesNotContain("PlayerStillInGame", back.Greetings);
    }

    /// <summary>Somebody has opened the game once more in the middle of a match, which ends in the first window before that knows of it.</summary>
    [Fact]
    public async Task MatchThatIsPlayedToItsEndInTwoWindows_CountsOnce()
    {
        using var server = LocalServer.Start(new() { DataFolder = folder });
        using var player = await Playing.Join(server, "ann", 1);
        await player.Queue("Kindling");
        await player.Listen();

        var account = server.Accounts.Find("ann")!;
        var (left, seat) = server.Matches.Of(account)!.Value;

        // Brings the match to round 3 one answer at a time, so that the round can be looked at in
        // between, before the second server takes it up from the folder.
        while (left.Table.Match.Round < 3)
        {
            await player.PlayOn(1);
            await player.Listen();
        }

        using var other = LocalServer.Start(new() { DataFolder = folder });
        using var again = await Playing.Join(other, "ann", 2, situation: null);
        await again.ComeBack();

        // The seat is 0 or 1, so 1 - seat is the enemy, and Ann wins on the first server. On the
        // second the same match is still open, and she wins it there once more.
        left.GiveUp(1 - seat);
        await Patience.Until(() => left.IsOver);
        await again.Win(turn: 3);

        // One win against the computer and one match played in the league, though two servers have
        // seen an end. If the second end counted as well, a 2 would appear here.
        Assert.Equal((1, 1), (account.Note<int>("MatchesWonAgainstComputer"), server.Leagues.StandingsOf(account)["Constructed"].Played));
        requireNoComplaints(server);
        requireNoComplaints(other);
    }

    /// <summary>The cards, or the rules, were others when it was played.</summary>
    [Theory]
    [InlineData("7 kindling 30x9.99")]
    [InlineData("7 kindling high-water 1.pass")]
    public async Task MatchThatCantGoOn_KeepsNobodyOut(string match)
    {
        using var server = start();
        server.MakeAccount("ann", "secret", "returning-player");
        PreparedMatch.SetForSignIn(server.Accounts.Find("ann")!, match);
        using var player = await RawClient.SignIn(server, "ann");
        Assert.Contains("PlayerNotInGame", player.Greetings);
        requireNoComplaints(server);
    }

    [Fact]
    public async Task MatchThatFailsAgainAndAgain_IsOverForGood()
    {
        using var server = LocalServer.Start(new() { DataFolder = folder });
        // The three failures come one after another: fail with 3 posts fail with 2, which posts
        // fail with 1, and that posts nothing more. A single failure wouldn't show whether the
        // match is given up for good.
        await endMatch(server, static match => fail(match, times: 3));
        var account = server.Accounts.Find("ann")!;
        // Asks for the account's match once more, as happens when somebody is to go on with one.
        // Nothing may come of it, or the broken match would return.
        server.Matches.Prepare(account);
        Assert.Null(server.Matches.Of(account));

        static void fail(LiveMatch match, int times)
        {
            if (times > 1)
            {
                // The next failure must be posted before this one is thrown, since nothing after
                // the throw would run.
                match.Post(() => fail(match, times - 1));
            }

            throw new InvalidOperationException("A rule is broken.");
        }
    }

    /// <summary>The computer may still be thinking then.</summary>
    [Fact]
    public async Task ServerThatStops_LeavesMatchesWithoutComplaint()
    {
        // There is no using here, because the deed below disposes of the server from within the
        // match.
        var server = LocalServer.Start(new() { DataFolder = folder });
        await endMatch(server, match =>
        {
            // The server stops in the middle of a step of the match, and the same step then still
            // decides something. That is the moment in which a computer that was thinking would
            // come back with its answer.
            server.Dispose();
            match.Table.DecideFor(0, match.Table.Match.DecisionOf(0)!);
        });
        requireNoComplaints(server);
    }

    [Theory]
    [InlineData("match-begins", "MulliganChoiceRequired")]
    [InlineData("match-midway", "SelectionWithTargetsAndActionsRequired")]
    [InlineData("match-one-of-each-kind", "SelectionWithTargetsAndActionsRequired")]
    [InlineData("match-one-attack-from-winning", "SelectionWithTargetsAndActionsRequired")]
    public async Task SomeSituations_LeadIntoAMatch(string situation, string offer)
    {
        // The situation puts the new account into a prepared match, so the player comes back to it
        // instead of queueing. The first offer shows where in the match it has led them.
        using var server = start();
        using var player = await Playing.Join(server, "ann", 1, situation);
        await player.ComeBack();
        await player.Listen();
        Assert.Equal(offer, player.Mirror.Offer!.Value.Name);
        await player.PlayOn();
        requireNoComplaints(server);
    }

    /// <summary>
    /// Each row gives what Ann has beside her deck, health and power, and a part of the text by
    /// which the question is recognized once it has been asked.
    /// </summary>
    [Theory]
    [InlineData("play=1.7,1.7,1.7,1.7,1.7,1.7,1.7,1.7,1.7,1.7,1.7,1.7;hand=9x1.7", "match.prompt.giveUp")]
    [InlineData("hand=14x1.16", "DiscardToHandLimit")]
    [InlineData("hand=2.4,2.4", "AgendaPhaseState")]
    [InlineData("hand=6x1.6", "match.prompt.color")]
    [InlineData("play=1.21,1.21,1.21", "FightPhase.DamageBreakdown")]
    [InlineData("play=1.10,1.10,1.10", "match.prompt.attackTarget")]
    public async Task RareQuestions_CanBeAnswered(string side, string prompt)
    {
        // With 900 health on both sides the matches last long enough for rare questions to come
        // up.
        const string enemy = "high-water;health=900;power=9x1.4;play=1.43,1.45,1.44,2.14,1.43,1.43,1.45";
        using var server = start();
        using var player = await Playing.Join(server, "ann", 1);

        // Chance may lead elsewhere at first.
        for (var seed = 1; !player.Mirror.Asked.Any(asked => asked.Contains(prompt, StringComparison.Ordinal)); seed++)
        {
            Assert.True(seed < 20, "It is never asked.");
            var account = server.Accounts.Find("ann")!;
            PreparedMatch.SetForSignIn(account, $"{seed} kindling;health=900;power=9x1.1;{side} {enemy} 1.begins");
            // Ann is signed in already, so the match that was set for a sign-in is brought up by
            // hand. After that she can reach it by its ID without signing in again.
            server.Matches.Prepare(account);
            await player.Say("ReconnectToGame", ("gameID", server.Matches.Of(account)!.Value.Match.Game.ID.ToString()));
            await player.HearOf("MatchFound");
            await player.PlayOn(offers: 40);

            // A match that isn't over after 40 offers is given up, so that the next seed can begin
            // with a new one.
            if (!player.Mirror.IsCompleted)
            {
                await player.SayInMatch("ResignGame");
                await player.ListenToTheEnd();
            }
        }

        requireNoComplaints(server);
    }

    [Fact]
    public async Task WhatNobodyAllowed_IsAskedAgain_AndWhatComesTooLateIsNothing()
    {
        using var server = start();
        using var player = await Playing.Join(server, "ann", 1);
        await player.Say("VantrelRequestSinglePlayerDemoMatch");
        await player.Listen();
        var (name, offer) = player.Mirror.Offer!.Value;
        await player.Answer(("MulliganChoiceRequired", offer), "GameMulliganChoice", ("mulligan", false));
        // Sends the same answer a second time with the counter of the offer that has just been
        // answered. It comes too late and must pass without effect and without a complaint, which
        // the single complaint at the end confirms.
        await player.SayInMatch("GameMulliganChoice", ("mulligan", false), ("counter", (int)offer["counter"]!));

        // Until it is the player's turn.
        while (player.Mirror.Offer is not { Name: "SelectionWithTargetsAndActionsRequired" } || player.Mirror.Phase != "MainPhase")
        {
            await player.PlayOn(offers: 1);
            await player.Listen();
        }

        (name, offer) = player.Mirror.Offer.Value;
        // The answer has the right form and the right counter, but its two IDs were made up just
        // now, so they can't be among the targets that were offered.
        await player.Answer(
            (name, offer), "SelectionWithTargetsAndActions", ("selection", JsonNode.Parse($"""[["{Guid.NewGuid()}","{Guid.NewGuid()}"],[]]""")));
        await player.Listen();
        var again = player.Mirror.Offer!.Value.Value;
        // The question comes again with the next number and the same targets: if the refused offer
        // was number 7, this one is number 8. With the old number the client couldn't tell the new
        // offer from the one it has answered.
        Assert.Equal((int)offer["counter"]! + 1, (int)again["counter"]!);
        Assert.Equal(offer["TargetMap"]!.ToJsonString(), again["TargetMap"]!.ToJsonString());
        // Exactly one complaint, for the choice that wasn't allowed. The late answer to the first
        // question has caused none.
        Assert.Contains("nobody allowed", Assert.Single(server.Complaints));
    }

    [Fact]
    public async Task WhoNeverAnswers_LosesByTheClock()
    {
        // Turns and answers get 20 milliseconds each, and both players merely listen, so the clock
        // has to decide for them until one has lost.
        using var server = start(patience: TimeSpan.FromMinutes(1), time: TimeSpan.FromMilliseconds(20));
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        await Task.WhenAll(ann.Queue("Kindling"), ben.Queue("Kindling"));
        await Task.WhenAll(ann.ListenToTheEnd(), ben.ListenToTheEnd());
        Assert.Contains("SetRate", ann.Others);
        // That is 6 or 7 turns. Fewer would mean that somebody loses too early, more that players
        // who are away are waited for too long.
        Assert.True(ann.Mirror.Told.Count(told => told == "ActivePlayerSet") is > 5 and < 8);
        requireNoComplaints(server);
    }

    /// <summary>Nobody is waited for again and again by that, also if the other player has answered meanwhile.</summary>
    /// <param name="isOwn">Whether the server runs in the player's game, and stands still with it if their machine does.</param>
    [Theory]
    [InlineData(false, 92, 2)]
    [InlineData(true, 120, 3)]
    public async Task WhatPlayersPressInTime_MayComeLate(bool isOwn, int late, int later)
    {
        var clock = new StoppedClock();
        // LongestWay allows an answer to be up to 3 seconds on its way. The clock stands still
        // unless the test moves it, so the seconds below are exact.
        using var server = LocalServer.Start(new() { Time = clock, LongestWay = TimeSpan.FromSeconds(3), IsPlayersOwn = isOwn });
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        // Both sides begin with two cards in hand and two power. The number of cards that is left
        // shows whether the spell was played.
        const string side = "30x1.1;hand=1.11,1.1;power=2x1.1";
        var game = server.BeginMatch("ann", $"7 {side} {side} 1.begins", "ben").ToString();

        foreach (var player in (Playing[])[ann, ben])
        {
            await player.Say("ReconnectToGame", ("gameID", game));
            await player.HearOf("MatchFound");
        }

        var match = server.Matches.Of(server.Accounts.Find("ann")!)!.Value.Match;
        // Ann's spell is posted after the clock has moved by 92 or 120 seconds. It still counts:
        // she remains the active player, and one of her two cards has left her hand.
        Assert.Equal((0, 1), await after(late, static table =>
        {
            // Takes the first option that asks for a further step, which here is the spell that
            // needs a target, and aims it at the other player.
            var spell = table.Match.DecisionOf(0)!.Options.First(static option => option.Steps.Count > 0);
            table.Decide(0, new(new Move(Act.Play, spell.Source, Entity.Player(1))));
        }));
        // Ben answers one second later. That must not give Ann a new stretch of time, though it is
        // her turn again.
        Assert.Equal((0, 1), await after(1, static table => table.Decide(1, Answer.Pass)));
        // Nobody does anything now, and the turn goes over to seat 1. In all, 92 + 1 + 2 = 95
        // seconds have passed, or 120 + 1 + 3 = 124 on a server of the player's own.
        Assert.Equal((1, 1), await after(later, static _ => { }));

        async Task<(int Active, int Cards)> after(int seconds, Action<Table> deed)
        {
            // Without this option the rest of the test would run inside SetResult, and so within
            // the step of the match. The next call would then wait for a match that is busy with
            // that very step.
            var told = new TaskCompletionSource<(int, int)>(TaskCreationOptions.RunContinuationsAsynchronously);
            // The match must have finished its work before the clock moves, or a step that is
            // still running would see the later time.
            await Patience.Until(() => !match.IsBusy);
            clock.Moved += TimeSpan.FromSeconds(seconds);
            match.Post(() => deed(match.Table));
            // Posted after the deed, so it reads the table once the deed and what it has caused
            // within that step are done.
            match.Post(() => told.SetResult((match.Table.Match.Active, match.Table.Match.Players[0].Hand.Count)));
            return await told.Task;
        }
    }

    /// <summary>
    /// Clients go on by themselves while nobody sits there: they pass where nothing is worth doing, and some answers are on the way for too
    /// long.
    /// </summary>
    [Fact]
    public async Task WhoseClientAnswersAlone_LosesByTheClock()
    {
        using var server = start(time: TimeSpan.FromMilliseconds(40));
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        const string side = "30x1.1;hand=3x1.11;power=2x1.1";
        var game = server.BeginMatch("ann", $"7 {side} {side} 1.begins", "ben").ToString();
        Playing[] players = [ann, ben];

        foreach (var player in players)
        {
            await player.Say("ReconnectToGame", ("gameID", game));
            await player.HearOf("MatchFound");
        }

        // Listening begins before the answers are sent and goes on beside them, since the match
        // ends only while both happen.
        var end = Task.WhenAll(players.Select(static player => player.ListenToTheEnd()));

        while (!end.IsCompleted)
        {
            foreach (var player in players)
            {
                // A question of the type Response gets its true counter, so the pass is accepted.
                // Others get 0, which belongs to no open offer, as if the answer had been on its
                // way for too long. Such answers must not count as a sign that somebody is there.
                var counter = player.Mirror.Offer is { Value: var offer } && (string?)offer["TargetType"] == "Response" ? (int)offer["counter"]! : 0;
                await player.SayInMatch("SelectionWithTargetsAndActions", ("selection", null), ("counter", counter));
            }

            // Sends again after 5 milliseconds, well within the 40 that a turn has, or stops at
            // once when the match is over.
            await Task.WhenAny(end, Task.Delay(5));
        }

        // The loop ends also if listening has failed; waiting for it here brings that failure to
        // light.
        await end;
        Assert.InRange(ann.Mirror.Told.Count(static told => told == "ActivePlayerSet"), 5, 8);
        requireNoComplaints(server);
    }

    /// <summary>They are led into it at once, and may have forgotten that there was one.</summary>
    [Fact]
    public async Task WhoeverComesBackToAMatchAfterDays_HearsWhereItComesFrom()
    {
        var clock = new StoppedClock();
        using var server = LocalServer.Start(new() { Time = clock });
        using var ann = await Playing.Join(server, "ann", 1);
        var game = server.BeginMatch("ann", "7 30x1.1;hand=2x1.1 30x1.1 1.begins").ToString();
        // The days pass after the match has begun and before Ann enters it for the first time.
        clock.Moved += TimeSpan.FromDays(180);
        await ann.Say("ReconnectToGame", ("gameID", game));
        Assert.Contains("match.waited", (await ann.HearOf("SystemMessage")).ToString(), StringComparison.Ordinal);
    }

    /// <summary>Otherwise their client would pass, and the enemy's could notice that there was something to pass.</summary>
    [Theory]
    [InlineData(1, "MainPhase")]
    [InlineData(0, "Response")]
    public async Task FastSpells_AreAskedForAsTheEnemysTurnEnds_OnlyIfThePlayerWantsThat(int passes, string asked)
    {
        using var server = start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        const string side = "30x1.1;hand=1.11;power=2x1.1";
        var game = server.BeginMatch("ann", $"7 {side} {side} 1.begins", "ben").ToString();
        // Set before either of them enters the match, so that it already holds when Ann's turn
        // ends.
        await ben.Say("SetAccountSettings", ("settings", new JsonObject { ["2"] = passes }));

        foreach (var player in new[] { ben, ann })
        {
            await player.Say("ReconnectToGame", ("gameID", game));
            await player.HearOf("MatchFound");
        }

        await ann.Listen();
        // An empty selection is a pass. With it Ann ends her main phase, and what Ben is asked
        // next tells the two cases apart.
        await ann.Answer(ann.Mirror.Offer!.Value, "SelectionWithTargetsAndActions", ("selection", null));
        await ben.Listen();
        Assert.Equal(asked, (string?)ben.Mirror.Offer!.Value.Value["TargetType"]);
        requireNoComplaints(server);
    }

    /// <summary>It may think long about each of the things that it does in its turn.</summary>
    [Fact]
    public async Task WhoGivesUp_DoesNotWaitForTheComputer()
    {
        using var server = start();
        server.MakeAccount("ann", "secret", "returning-player");
        server.BeginMatch("ann", "7 kindling high-water 1.begins");
        var match = server.Matches.Of(server.Accounts.Find("ann")!)!.Value.Match;
        var passed = new TaskCompletionSource<string>();
        match.Post(() =>
        {
            // The resignation is queued before seat 0 has decided anything. It therefore stands
            // ahead of whatever the computer will post for its turn, which begins only through the
            // decisions below.
            match.Post(() => match.Table.Resign(0));
            // Decides for seat 0 until it has nothing left to decide, within this one step. The
            // record that is handed out then ends where the computer's turn begins.
            while (match.Table.Match.DecisionOf(0) is { } decision)
            {
                match.Table.DecideFor(0, decision);
            }

            passed.SetResult($"{match.Table.Match.Record}");
        });
        // Waits for a limited time, so that a match which gets stuck makes the test fail instead
        // of holding it up.
        var record = await passed.Task.WaitAsync(Patience.Longest, TestContext.Current.CancellationToken);

        await Patience.Until(() => match.IsOver);

        // Nothing but the resignation has been added, so the computer has made no move in between.
        // Seats count from 0 in the code and from 1 in the record, hence Resign(0) appears as
        // 1.resign.
        Assert.Equal($"{record} 1.resign", $"{match.Table.Match.Record}");
    }

    /// <summary>Those who come back as well.</summary>
    [Fact]
    public async Task WhoeverWaits_HearsForWhom()
    {
        using var server = start(patience: TimeSpan.FromMinutes(1));
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        await Task.WhenAll(ann.Queue("Kindling"), ben.Queue("Kindling"));
        await Task.WhenAll(ann.Listen(), ben.Listen());

        // Ann signs in anew but hasn't come back to the match yet, and her old session no longer
        // counts. Ben must be told that she is away, and for how long he has to wait.
        using var laterAnn = await Playing.Join(server, "ann", 1, situation: null);
        var away = await ben.HearOf("PlayerDisconnected");
        Assert.Equal(ann.AccountID, (string)away["accountID"]!);
        Assert.InRange((int)away["waitTime"]!, 100, 120);

        // Ben leaves in the same way before Ann returns. She wasn't there to hear it, so she has
        // to be told as she comes back.
        using var laterBen = await Playing.Join(server, "ben", 2, situation: null);
        await laterAnn.ComeBack();
        Assert.Equal(ben.AccountID, (string)(await laterAnn.HearOf("PlayerDisconnected"))["accountID"]!);
        await laterBen.ComeBack();
        Assert.Equal(ben.AccountID, (string)(await laterAnn.HearOf("PlayerReconnected"))["accountID"]!);
        // Ann had returned before him, so there is nobody whom Ben would have to wait for.
        Assert.DoesNotContain("PlayerDisconnected", laterBen.Others);
        requireNoComplaints(server);
    }

    /// <summary>A match that was set for two begins whoever is there.</summary>
    /// <param name="hasSignedIn">Whether the other one was, and has lost the line since.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverBeginsAMatchWithoutTheOther_HearsForWhomTheyWait(bool hasSignedIn)
    {
        using var server = start();
        using var ann = await Playing.Join(server, "ann", 1);
        server.MakeAccount("ben", "secret", "returning-player");
        // Stays null if Ben has never signed in; using accepts that, and the next line then finds
        // no session to cut.
        using var ben = hasSignedIn ? await Playing.Join(server, "ben", 2, situation: null) : null;
        server.SessionOf("ben")?.Cut();
        server.SetMatch("ann", "ben", TimeSpan.Zero);
        // Somebody whose line was cut may still take up the old session, so the wait can be up to
        // 180 seconds then, and 120 otherwise. The range allows for the time that the test itself
        // takes.
        Assert.InRange((int)(await ann.HearOf("PlayerDisconnected"))["waitTime"]!, 100, hasSignedIn ? 180 : 120);
    }

    /// <summary>To look through a deck without end would stop the server.</summary>
    [Fact]
    public async Task DeckLargerThanAnyThatIsKept_IsNotEvenLookedThrough()
    {
        using var server = start();
        using var ann = await Playing.Join(server, "ann", 1);
        var card = server.Cards.Set.Cards[0].ID;
        // 401 copies go in as the deck and again as the market. The refusal must be
        // MatchQueueJoinFailed and not DeckNotValidForQueue, which would list the broken rules and
        // so require that the deck was examined.
        await ann.Queue(Enumerable.Repeat(card, 401), [.. Enumerable.Repeat(card, 401)]);
        await ann.HearOf("MatchQueueJoinFailed");
        requireNoComplaints(server);
    }

    /// <summary>Their session goes on as soon as they have another line, and nobody is told that it ended.</summary>
    [Fact]
    public async Task WhoeverWaits_HearsThatALineIsBroken()
    {
        var clock = new StoppedClock();
        using var server = start(patience: TimeSpan.FromMinutes(1), time: TimeSpan.FromDays(1), clock);
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        await Task.WhenAll(ann.Queue("Kindling"), ben.Queue("Kindling"));
        await Task.WhenAll(ann.Listen(), ben.Listen());

        var session = server.SessionOf("ann")!;
        var match = server.Matches.Of(session.Account!)!.Value.Match;
        // The match is told directly that the line is missing, instead of a socket being cut, so
        // that the time left for the session is exactly 55 seconds.
        match.Miss(session, TimeSpan.FromSeconds(55), static () => false);
        match.Regain(session);
        match.Miss(session, TimeSpan.FromSeconds(55), static () => true);
        // These are the 55 seconds in which her session can still go on, and 120 more. The exact
        // number holds because the clock stands still.
        Assert.Equal(175, (int)(await ben.HearOf("PlayerDisconnected"))["waitTime"]!);
        match.Regain(session);
        Assert.Equal(ann.AccountID, (string)(await ben.HearOf("PlayerReconnected"))["accountID"]!);

        // She comes too late to go on with her session.
        match.Miss(session, TimeSpan.FromSeconds(55), static () => true);
        // The session ends while its line is missing, so the token that is sent next belongs to a
        // session that is over.
        session.End("She did not come back.");
        using var late = await RawClient.ConnectToGame(server);
        await late.Send(1, RawClient.ReconnectSession, $$$"""{"name":"ReconnectSession","value":{"session":"{{{session.Token}}}"}}""");
        await late.End();
        // Serves as a mark. Had the late attempt been told to Ben as a return, he would hear
        // PlayerReconnected before this emote; as the emote comes first, nothing was sent, and no
        // time has to be waited out.
        match.Post(() => match.Table.ToAll(new VantrelEmote(Guid.Empty, "", "")));
        Assert.Equal("VantrelEmote", (await ben.HearOneOf("PlayerReconnected", "VantrelEmote")).Name);
        requireNoComplaints(server);
    }

    /// <summary>Nobody leads them back any more, and a defeat brings nothing by which they would hear of it.</summary>
    [Fact]
    public async Task WhoeverSignsInAfterTheEnd_ReadsOfIt()
    {
        using var server = start(patience: TimeSpan.FromMinutes(1));
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        await Task.WhenAll(ann.Queue("Kindling"), ben.Queue("Kindling"));
        await Task.WhenAll(ann.Listen(), ben.Listen());
        // Taken now, because the account may no longer lead to the match once that is over.
        var match = server.Matches.Of(server.Accounts.Find("ann")!)!.Value.Match;
        // Ann is gone before Ben gives up, so she wins without hearing of it.
        server.SessionOf("ann")!.End("Her game has ended.");
        await ben.SayInMatch("ResignMatch");
        await ben.ListenToTheEnd();
        // Ben's client can hear of the end before the server has finished with the match, and
        // notices are looked at only after that.
        await Patience.Until(() => match.IsOver);

        Assert.Contains("match.away.won", waitingFor("ann"), StringComparison.Ordinal);
        Assert.DoesNotContain("match.away", waitingFor("ben"), StringComparison.Ordinal);
        requireNoComplaints(server);

        string waitingFor(string name) => string.Concat(Notices.Of(server.Accounts.Find(name)!).Select(static notice => notice.Payload));
    }

    [Fact]
    public async Task WhoDoesNotComeBack_Loses()
    {
        var clock = new StoppedClock();
        // A turn may last a day here, so the match can't be lost by the time for a turn while the
        // minutes below go by.
        using var server = start(patience: TimeSpan.FromMinutes(1), time: TimeSpan.FromDays(1), clock);
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        await Task.WhenAll(ann.Queue("Kindling"), ben.Queue("Kindling"));
        await Task.WhenAll(ann.Listen(), ben.Listen());

        // She signs in elsewhere and forgets the match.
        using var elsewhere = await RawClient.SignIn(server, "ann");
        var end = ben.ListenToTheEnd();

        while (!end.IsCompleted)
        {
            clock.Moved += TimeSpan.FromMinutes(1);
            // Gives the match something to do after each minute, and the short delay gives it real
            // time in which to notice how late it is.
            await ben.SayInMatch("BacktrackCombatSelection");
            await Task.WhenAny(end, Task.Delay(20));
        }

        await end;
        // She loses as somebody who has resigned, since she was away for too long, and not by the
        // clock of her turn.
        Assert.Equal($$"""{"{{ann.AccountID}}":"Resigned"}""", ben.Mirror.Ended!["loserMap"]!.ToJsonString());
        // The clock runs on while a busy server notices, but the time for a turn is never up.
        Assert.InRange(clock.Moved, TimeSpan.FromMinutes(2), TimeSpan.FromHours(23));
    }

    /// <summary>On their own computer, where somebody else may play meanwhile.</summary>
    [Fact]
    public async Task WhoeverPlaysAgainstTheComputer_FindsTheMatchAgain_HoweverLongOthersPlay()
    {
        var clock = new StoppedClock();
        using var server = LocalServer.Start(new() { Time = clock, IsPlayersOwn = true, OpponentPatience = TimeSpan.Zero });
        using var ann = await Playing.Join(server, "ann", 1);
        await ann.Queue("Kindling");
        await ann.Listen();
        var (match, hasGoneOn) = (server.Matches.Of(server.Accounts.Find("ann")!)!.Value.Match, false);
        server.SessionOf("ann")!.End("Her brother plays.");
        // Hours that passed in the middle of a step could be counted as part of it, so the match
        // has to come to rest first.
        await Patience.Until(() => !match.IsBusy);
        clock.Moved += TimeSpan.FromHours(3);
        // Gives the match a step to run after the three hours, so that it has had the chance to
        // end. Without it the missing result could merely mean that nothing has happened yet.
        match.Post(() => hasGoneOn = true);
        await Patience.Until(() => hasGoneOn || match.IsOver);
        Assert.Null(match.Table.Match.Result);
    }

    /// <summary>What they have asked for there can still be on its way. Nobody would come to that match, and they could never begin another.</summary>
    [Fact]
    public async Task WhoeverHasSignedInElsewhere_GetsNoMatchWhereTheyWere()
    {
        using var server = start();
        using var ann = await Playing.Join(server, "ann", 1);
        // The session is fetched before she signs in elsewhere, since afterwards her name would
        // lead to the new one.
        var (before, setup) = (server.SessionOf("ann")!, server.Matches.AnySetup());
        using var elsewhere = await Playing.Join(server, "ann", 1, situation: null);
        // Whatever isn't null here is a refusal. Both ways into a match, the queue and the direct
        // beginning, must be closed to the old session.
        Assert.NotNull(server.Matches.Join(new Entrant(before, setup.One.Deck), "VantrelOneVsOne", isPractice: false));
        Assert.NotNull(server.Matches.Begin(before, setup, new Purpose("Demo")));
        await elsewhere.Queue("Kindling");
        // MatchFound shows that the refused requests have left nothing behind that would keep her
        // from playing in the new session.
        Assert.Equal("MatchFound", (await elsewhere.HearOneOf("MatchFound", "MatchQueueJoinFailed")).Name);
    }

    /// <summary>Whoever begins it doesn't see them yet, so it is for the greeting to tell them.</summary>
    [Fact]
    public async Task WhoeverSignsInAsTheirMatchBegins_HearsOfIt()
    {
        using var server = start();
        server.MakeAccount("ann", "secret", "returning-player");
        var (ann, setup, greeting) = (server.Accounts.Find("ann")!, server.Matches.AnySetup(), null as Task<object>);
        // A session without a line is enough, since the greeting is asked for directly and not
        // sent.
        var (player, session) = (new Participant(ann.ID, "ann", ""), new Session(server, line: null));
        Participant[] players = [player, Participants.Computer(server.Cards.Set, player, setup)];
        // The list of participants calls greet when it is looked through, which happens in the
        // middle of BeginSet. That puts the greeting at the very moment at which the match has
        // begun but can't be seen yet.
        server.Matches.BeginSet(new Game(Guid.NewGuid(), new ListThatIsRead<Participant>(players, greet), Game.Casual), setup);
        Assert.IsType<PlayerStillInGame>(await greeting!);

        void greet()
        {
            // The list may be looked through more than once, but the greeting is asked for only
            // the first time.
            if (greeting is null)
            {
                greeting = Task.Run(() => new InMatchStatus().MessageFor(session, ann));
                // Waits for 100 milliseconds at most. If the greeting itself has to wait until
                // BeginSet is done, waiting for it here without a limit would hold up both for
                // ever.
                Task.WaitAny([greeting], 100);
            }
        }
    }

    [Fact]
    public async Task WhoeverHasTheirAccountDeletedAndGoes_HasGivenUp()
    {
        // However long the other one would wait.
        using var server = start(patience: TimeSpan.FromMinutes(1), clock: new StoppedClock());
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        await Task.WhenAll(ann.Queue("Kindling"), ben.Queue("Kindling"));
        await Task.WhenAll(ann.Listen(), ben.Listen());
        var token = await Web.Token(server, "ann", "secret");
        await Web.Get(server, "/prod/account/v2/requestaccountdelete", "vrk_platform_token", token.ToJsonString());
        server.SessionOf("ann")!.End("She leaves.");
        // The clock doesn't move, so no waiting time can run out. The match ends only if her
        // leaving after the request counts as giving up.
        await ben.ListenToTheEnd();
        Assert.Equal($$"""{"{{ann.AccountID}}":"Resigned"}""", ben.Mirror.Ended!["loserMap"]!.ToJsonString());
        requireNoComplaints(server);
    }

    [Fact]
    public async Task Players_SeeWhatTheOtherDoesBesidePlaying()
    {
        using var server = start(patience: TimeSpan.FromMinutes(1));
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        await Task.WhenAll(ann.Queue("Kindling"), ben.Queue("Kindling"));
        await Task.WhenAll(ann.Listen(), ben.Listen());

        // The first two must be dropped: free words, and a key that isn't to be passed on. They
        // are sent before the one that is allowed, so if either got through it would be heard
        // first below.
        foreach (var (purpose, message) in new[] { ("Emote", "you are bad"), ("Emote_Key", "emote7"), ("Emote_Key", "emote2") })
        {
            await ann.Say("PrivateChat", ("accountID", ben.AccountID), ("message", message), ("purpose", purpose));
        }

        Assert.Equal("", string.Join("", server.Complaints));

        // Only what players can choose goes to the other one, and to themselves.
        foreach (var player in new[] { ann, ben })
        {
            // The pattern with var matches whatever HearOf brings and merely gives it a name
            // within the expression, so the default isn't reached.
            Assert.Equal(("emote2", "Key", ann.AccountID), await player.HearOf("VantrelEmote") is var emote
                ? ((string)emote["emote"]!, (string)emote["purpose"]!, (string)emote["player"]!)
                : default);
        }

        // Ben sees that Ann looks at a card of her hand, but not at which.
        await ann.SayInMatch("PlayerInteractedWithEntity", ("entityID", ann.Mirror.Find("card.1.1.name")), ("flavor", "Zoom"));
        var seen = await ben.HearOf("PlayerInteractedWithEntityEffectV2");
        Assert.Equal("mulliganPile", ben.Mirror.NameOf((string)seen["parent"]!));

        // Before the first answer there is nothing to look back on, but clients wait for it.
        await ann.LookBack();
        requireNoComplaints(server);
    }

    [Fact]
    public async Task WhoeverIsBlocked_PlaysInSilence_AndDoesNotLearnOfIt()
    {
        using var server = start(patience: TimeSpan.FromMinutes(1));
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        // Set before they queue: being blocked doesn't keep the two from being paired, but Ben is
        // to hear nothing from Ann.
        server.Friends.Set(server.Accounts.Find("ben")!, server.Accounts.Find("ann")!, Tie.Blocks);
        await Task.WhenAll(ann.Queue("Kindling"), ben.Queue("Kindling"));
        await Task.WhenAll(ann.Listen(), ben.Listen());
        await ann.Say("PrivateChat", ("accountID", ben.AccountID), ("message", "emote2"), ("purpose", "Emote_Key"));
        // Ann hears her own emote as usual, so she can't tell that it goes no further. Waiting for
        // it also makes sure that the server has dealt with hers before Ben sends his.
        Assert.Equal(ann.AccountID, (string)(await ann.HearOf("VantrelEmote"))["player"]!);
        await ben.Say("PrivateChat", ("accountID", ann.AccountID), ("message", "emote3"), ("purpose", "Emote_Key"));
        // The first emote that Ben hears is his own. Had Ann's reached him, it would have come
        // earlier and carried her ID.
        Assert.Equal(ben.AccountID, (string)(await ben.HearOf("VantrelEmote"))["player"]!);
        Assert.Equal(ben.AccountID, (string)(await ann.HearOf("VantrelEmote"))["player"]!);
        requireNoComplaints(server);
    }

    [Theory]
    [InlineData("4x1.7", "MinSize")]
    [InlineData("75x1.1", "MinimumNotRatio")]
    [InlineData("30x1.1,45x1.7", "MaxDuplicates")]
    public async Task DecksThatBreakTheRules_AreRefused(string deck, string fault)
    {
        using var server = start();
        using var player = await Playing.Join(server, "ann", 1);
        // Parsing a deck doesn't judge it, so decks that break the rules can be written as text
        // and sent card by card for the server to refuse.
        await player.Queue(vantrel.server.matches.records.PlayerSetup.Parse(deck, CardSet.Shipped).Deck.Select(card => card.Card.ID));
        Assert.Contains(fault, (await player.HearOf("DeckNotValidForQueue"))["reason"]!.ToJsonString());
    }

    /// <summary>Clients count the versions of a card together, and so does the server.</summary>
    [Fact]
    public async Task MarketWithTwoVersionsOfACard_IsRefused()
    {
        using var server = start();
        using var player = await Playing.Join(server, "ann", 1);
        var card = CardSet.Shipped.Cards.First(one => one.Rarity == Rarity.Common);
        // The deck is empty and the market has one card under two IDs, its own and the premium
        // one. The fault can thus come only from counting both IDs as the same card; the empty
        // deck may add other faults.
        await player.Queue([], card.ID, CardDefinition.PremiumIDOf(card));
        Assert.Contains("MaxDuplicates", (await player.HearOf("DeckNotValidForQueue"))["reason"]!.ToJsonString());
    }

    /// <summary>
    /// Unless a test says otherwise, the computer is there at once, real time passes, and ten
    /// minutes keep the clock from deciding anything. The one value for time limits both turns and
    /// answers. No folder is given, so tests that need a second server on the same data start
    /// theirs directly.
    /// </summary>
    private static LocalServer start(TimeSpan patience = default, TimeSpan? time = null, TimeProvider? clock = null) =>
        LocalServer.Start(new LocalServerSettings
        {
            Time = clock ?? TimeProvider.System,
            OpponentPatience = patience,
            TurnTime = time ?? TimeSpan.FromMinutes(10),
            AnswerTime = time ?? TimeSpan.FromMinutes(10),
        });

    /// <summary>Does in a match what puts an end to it, and waits for that.</summary>
    private static async Task endMatch(LocalServer server, Action<LiveMatch> deed)
    {
        server.MakeAccount("ann", "secret", "returning-player");
        server.BeginMatch("ann", "7 kindling high-water 1.begins");
        var account = server.Accounts.Find("ann")!;
        var match = server.Matches.Of(account)!.Value.Match;
        // The deed runs as a step of the match itself, so it may use the table. The test meanwhile
        // waits outside until the match is over.
        match.Post(() => deed(match));

        await Patience.Until(() => match.IsOver);
    }

    /// <summary>
    /// The complaints are joined into the message, so a failed test shows what the server has
    /// noted.
    /// </summary>
    private static void requireNoComplaints(LocalServer server) => Assert.True(server.Complaints.Count == 0, string.Join('\n', server.Complaints));

    /// <summary>Has something happen whenever somebody looks through it.</summary>
    private sealed class ListThatIsRead<T>(IReadOnlyList<T> all, Action deed) : IReadOnlyList<T>
    {
        public int Count => all.Count;

        public T this[int index] => all[index];

        public IEnumerator<T> GetEnumerator()
        {
            // Happens as soon as an enumerator is asked for, before the first item is read.
            // Reading the count or a single item by its index doesn't set it off.
            deed();
            return all.GetEnumerator();
        }

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}
