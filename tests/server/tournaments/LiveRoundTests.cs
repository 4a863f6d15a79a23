/*
 * Plays cups whose matches are set for everybody at once, mostly with ann as one of eight. A test
 * enters her, moves the clock to the start, and then follows the calls: a match is announced,
 * begun when people are ready or time is up, and its winner counted until the round is over. The
 * clock stands still unless a test moves it, while the server works on by itself; so tests wait
 * for a message with HearOf or for a state with until. Tests with two servers give both the same
 * clock and data folder.
 */
using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.conversations.matchmaking;
using vantrel.server.decks;
using vantrel.server.matches;
using vantrel.server.matches.telling;
using vantrel.server.points;
using vantrel.server.rewards;
using vantrel.server.tournaments;
using vantrel.server.tournaments.live;
using vantrel.server.wire;
using vrk.testing;

namespace vantrel.server.tests.tournaments;

public sealed class LiveRoundTests : IDisposable
{
    /// <summary>
    /// Shared with the servers that tests start themselves. No deadline passes while a test waits,
    /// unless the test moves the clock.
    /// </summary>
    private readonly StoppedClock clock = new();
    private readonly LocalServer server;

    public LiveRoundTests() => server = LocalServer.Start(new LocalServerSettings { Time = clock });

    /// <summary>
    /// Looked up anew at each use, so a test has to make ann first.
    /// </summary>
    private Account Player => server.Accounts.Find("ann")!;

    public void Dispose() => server.Dispose();

    /// <summary>Its matches would take them out of those of the first, which they lose then.</summary>
    [Fact]
    public async Task WhoeverIsInACup_CannotEnterAnother()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        using var client = await RawClient.SignIn(server, "ann");
        Assert.Equal("tournament.error.other_cup", await enter(client, server.Tournaments.Held.First(static held => held.Of.Name == "ferry-rounds")));
    }

    /// <summary>Half a minute before they have read that it begins in a minute.</summary>
    [Fact]
    public async Task WhoeverStillChoosesADeck_AsTheCupBegins_ReadsThatItHasBegun()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        var cup = server.Tournaments.Held.First(static held => held.Of.Name == "lantern-cup");
        // Puts the clock exactly at the start. From that very moment on nobody gets in.
        clock.Moved += cup.LiveStart - clock.GetUtcNow();
        Assert.Equal("tournament.error.begun", await enter(client, cup));
    }

    /// <summary>On a slow line the cup can begin before they hear that they are in, and they ask once more.</summary>
    [Fact]
    public async Task WhoeverIsInACupThatHasBegun_ReadsThat()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        using var client = await RawClient.SignIn(server, "ann");
        var cup = server.Tournaments.Find(Assert.Single(server.Tournaments.RunsOf(Player)))!;
        clock.Moved += cup.LiveStart - clock.GetUtcNow();
        // The cup has begun here too, but that she is in it comes first. If she read that it has
        // begun, she would think that she had missed it.
        Assert.Equal("tournament.error.already_joined", await enter(client, cup));
    }

    /// <summary>Before it begins they know already that it will call them.</summary>
    [Fact]
    public async Task WhoeverIsInACup_BeginsNoMatchOfARun()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("SurvivalModeStart", new JsonObject { ["deck"] = $"{PlayerDecks.Of(Player, server.Cards)[0].DeckID}" });
        // The run itself may begin. What is refused is its first match.
        await client.HearOf("SurvivalModeStatus");
        await client.Send("SurvivalModePlayGame");
        Assert.Contains("other_cup", (await client.HearOf("MatchRequestError")).ToJsonString(), StringComparison.Ordinal);
    }

    /// <summary>Being called away would cost them their rank. Other matches cost nothing.</summary>
    [Fact]
    public async Task WhoeverIsInACup_BeginsNoRankedMatch()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        using var client = await RawClient.SignIn(server, "ann");
        await queue();
        Assert.Contains("other_cup", (await client.HearOf("MatchQueueJoinFailed")).ToJsonString(), StringComparison.Ordinal);
        // The same request with practice, as a text and not as a boolean, is let through and finds
        // a match.
        await queue(KeyValuePair.Create<string, JsonNode?>("practice", "true"));
        await client.HearOf("MatchFound");

        // The pairs become clientOptions, and without any that is an empty object. The deck is
        // written as JSON and parsed again, because a JsonObject takes nodes.
        Task queue(params KeyValuePair<string, JsonNode?>[] options) => client.Send("RequestQueueMatch", new JsonObject
        {
            ["deck"] = JsonNode.Parse(Json.Write(PlayerDecks.Of(Player, server.Cards)[0])),
            ["queueName"] = "VantrelOneVsOne",
            ["clientOptions"] = new JsonObject(options),
        });
    }

    /// <summary>
    /// Eight seats make 4 + 2 + 1 = 7 matches in three parts. Ann wins hers because her opponents
    /// resign, and each step waits for the message that the step before has caused. The clock moves
    /// only where the cup itself needs time.
    /// </summary>
    [Fact]
    public async Task WhoeverWinsAllMatches_IsTheChampion()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetTournamentV2Status");
        var run = (await client.HearOf("TournamentV2Status"))["Entries"]![0]!;
        await client.Send(
            "SubscribeToTournamentV2SyncTournamentUpdates",
            new JsonObject { ["TournamentID"] = (string?)run["TournamentID"], ["RoundID"] = (string?)run["Round"] });

        // Before it begins, whoever waits sees who is there, and which seats are free.
        var view = await client.HearOf("TournamentV2SynchronousView");
        var seats = view["Matches"]!.AsArray().SelectMany(static match => match!["Players"]!.AsArray()).ToArray();
        // Four matches with two seats each. One seat has ann's account, and the other seven are
        // still without one.
        Assert.Equal((8, $"{Player.ID}"), (seats.Length, (string?)Assert.Single(seats, static seat => seat!["AccountID"] is not null)!["AccountID"]));
        clock.Moved += TimeSpan.FromSeconds(15);
        Assert.NotNull((await client.HearOf("TournamentV2RoundStarted"))["Player"]!["ShardID"]);

        for (var part = 0; part < 3; part++)
        {
            Assert.Equal(part, (int)(await client.HearOf("TournamentV2SubRoundStarted"))["SubRoundNumber"]!);
            // The payload is JSON inside a text, so it is parsed once more; the call lies in its
            // value.
            var call = JsonNode.Parse((string)(await client.HearOf("Notification"))["payload"]!)!["value"]!;
            // Whoever is still in has won each part so far, so the opponent has 0, 1 and then 2
            // wins.
            Assert.Equal(part, (int)call["Opponent"]!["Metadata"]!["wins"]!);
            await client.Send("TournamentV2ReadyForMatch", new JsonObject
            {
                ["TournamentID"] = (string?)run["TournamentID"],
                ["PlayerID"] = (string?)run["PlayerID"],
                ["GameID"] = (string?)call["GameID"],
            });
            Assert.Equal((string?)call["GameID"], (string?)(await client.HearOf("MatchFound"))["gameID"]);
            var (match, seat) = server.Matches.Of(Player)!.Value;
            // Post hands the step to the match, which runs it in its own turn, so the test doesn't
            // reach into a table that is being played on. Seats are 0 and 1, so 1 - seat is the
            // opponent.
            match.Post(() => match.Table.ResignMatch(1 - seat));
            Assert.Equal(part + 1, (int)(await client.HearOf("TournamentV2PlayerUpdated"))["Player"]!["Wins"]!);

            // The others need ten seconds, and then there is a break.
            clock.Moved += TimeSpan.FromSeconds(10);

            // After the third part nothing follows, and waiting for a next one would never end.
            if (part < 2)
            {
                await client.HearOf("TournamentV2SubRoundCompleted");
                // Views without NextPart are passed over: they were sent before the break began.
                var next = (long)(await client.HearOf("TournamentV2SynchronousView", static view => view["NextPart"] is not null))["NextPart"]!;
                // NextPart is a moment in Unix milliseconds. The clock moves by just what is left
                // until then.
                clock.Moved += TimeSpan.FromMilliseconds(next - clock.GetUtcNow().ToUnixTimeMilliseconds());
            }
        }

        var end = await client.HearOf("TournamentV2EntryFinished");
        Assert.Equal((1, 1), ((int)end["Player"]!["Rank"]!, end["RewardClaim"]!["Prizes"]!.AsArray().Count));
        // The last result may reach the view after ann's own end, so this waits for the view in
        // which the seven matches have winners.
        view = await client.HearOf(
            "TournamentV2SynchronousView",
            static view => view["Matches"]!.AsArray() is { Count: 7 } matches && matches.All(static match => match!["Winner"] is not null));
        Assert.All(view["Matches"]!.AsArray(), static match => Assert.Equal(2, match!["Players"]!.AsArray().Count));
        Assert.Empty(server.Complaints);
    }

    [Fact]
    public void NobodyWhomTheComputerPlays_LooksLikeThePlayer()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        var run = Assert.Single(server.Tournaments.RunsOf(Player));
        var held = server.Tournaments.Find(run)!;

        // Another number seats other players. Twenty such cups are made up here, without the
        // server holding them, so that a chance likeness has many occasions to show.
        for (var i = 0; i < 20; i++)
        {
            var seats = Assert.Single(new Seating(server).Of(new HeldTournament(held.Of, held.Number + i, held.Pace), [(Player, run)]));
            var own = Assert.Single(seats, static one => one.Run is not null);
            // Ann's own seat already matches, so a second one with her picture makes this fail.
            Assert.Single(seats, one => one.Picture == own.Picture);
        }
    }

    /// <summary>While they wait they see whom they will meet, unless somebody else enters.</summary>
    [Theory]
    [InlineData("lantern-cup")]
    [InlineData("ferry-rounds")]
    public async Task WhoeverSeemsToMeet_Meets(string cup)
    {
        // Five people in eight seats: two pairs could be people alone, and three seats go to the
        // computer.
        string[] names = ["ann", "ben", "cleo", "dan", "eve"];
        var held = null as HeldTournament;

        foreach (var name in names)
        {
            server.MakeAccount(name, "secret", cup);
            held = server.Tournaments.Find(Assert.Single(server.Tournaments.RunsOf(server.Accounts.Find(name)!)));
        }

        // Taken before the cup begins. The computer's seats count as Guid.Empty, so what is
        // compared is which people sit where, and not who fills the rest.
        var pairs = meetings();
        Assert.Equal(5, pairs.SelectMany(static pair => pair).Count(static one => one != Guid.Empty));
        clock.Moved += TimeSpan.FromSeconds(15);
        // Once the run has a shard, the round is made and the view comes from there. The pairs
        // must be the same, in the same order.
        await until(() => TournamentRuns.Of(Player)[0].Shard is not null);
        Assert.Equal(pairs, meetings());

        // Those whom the computer plays have taken the rest.
        Guid[][] meetings() =>
        [
            .. server.LiveRounds.Onlookers.ViewFor(Player, held!.ID, held.LiveRoundID, shardID: null).Matches.Select(match =>
                match.Players.Select(one => server.Accounts.Find(one.AccountID) is null ? Guid.Empty : one.AccountID).ToArray()),
        ];
    }

    /// <summary>They pick their cards first, and see meanwhile whom they will meet.</summary>
    [Fact]
    public async Task WhoeverDraftsTogether_IsKnownBeforeTheFirstMatch()
    {
        server.MakeAccount("ann", "secret", "night-market");
        var held = server.Tournaments.Find(Assert.Single(server.Tournaments.RunsOf(Player)))!;
        // Before the start ann's seat is the only one taken. When the draft begins, the computer's
        // players have IDs as well, which makes eight.
        Assert.Equal(1, seats());
        clock.Moved += TimeSpan.FromSeconds(15);
        await until(() => seats() == 8);

        int seats() => server.LiveRounds.Onlookers.ViewFor(Player, held.ID, held.LiveRoundID, shardID: null).Matches
            .SelectMany(static match => match.Players)
            .Count(static player => player.AccountID != Guid.Empty);
    }

    /// <summary>The question would lie over the cards while the others wait for one of them.</summary>
    [Fact]
    public async Task WhoeverDraftsWithOthers_IsAskedForNoMatchMeanwhile()
    {
        server.MakeAccount("ann", "secret", "night-market");
        Assert.Single(server.Tournaments.RunsOf(Player));
        using var client = await RawClient.SignIn(server, "ann");
        // While she merely waits for the cup, nothing concerns her yet. As soon as she picks
        // cards, the appointments have to count her as busy.
        Assert.False(server.Appointments.Concern(Player));
        await until(() => TournamentRuns.Of(Player)[0].IsPicking, TimeSpan.FromSeconds(1));
        Assert.True(server.Appointments.Concern(Player));
    }

    /// <summary>The others wait for the end of each match, so time runs there too, but only for people.</summary>
    [Fact]
    public async Task AgainstTheComputer_TurnsEndInTime_AndItNeverGivesUp()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetTournamentV2Status");
        var run = (await client.HearOf("TournamentV2Status"))["Entries"]![0]!;
        clock.Moved += TimeSpan.FromSeconds(15);
        var call = JsonNode.Parse((string)(await client.HearOf("Notification"))["payload"]!)!["value"]!;
        await client.Send(
            "TournamentV2ReadyForMatch",
            new JsonObject { ["TournamentID"] = (string?)run["TournamentID"], ["PlayerID"] = (string?)run["PlayerID"], ["GameID"] = (string?)call["GameID"] });
        await client.HearOf("MatchFound");
        var (match, seat) = server.Matches.Of(Player)!.Value;
        // The last round in which ann's seat had something to decide, as far as the match has
        // reported it.
        var asked = 0;
        await until(() => isAskedAfter(0));
        var first = asked;

        // Ann does nothing, so her turn must end by itself once its time is up. That she is asked
        // in a later round shows that it did and that the computer has played on.
        clock.Moved += server.Settings.TurnTime + TimeSpan.FromSeconds(5);
        await until(() => isAskedAfter(first));
        clock.Moved += TimeSpan.FromSeconds(60);

        // Clocks are looked at between two of these.
        var heard = 0;
        match.Post(() => heard++);
        match.Post(() => heard++);
        // The end of the match also ends this wait. A match given up then fails at the assertion
        // below, and not here after a long time.
        await until(() => heard == 2 || match.IsOver);

        Assert.False(match.IsOver);

        // The posted look may run after this method has returned, so the answer can be that of an
        // earlier call. until asks repeatedly, which makes up for it. While nothing is to be
        // decided, the former value stays.
        bool isAskedAfter(int round)
        {
            match.Post(() => asked = match.Table.Match.DecisionOf(seat) is null ? asked : match.Table.Match.Round);
            return asked > round;
        }
    }

    [Fact]
    public async Task WhoeverPlaysForLong_HearsWhenAndHowTheMatchEnds()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetTournamentV2Status");
        var run = (await client.HearOf("TournamentV2Status"))["Entries"]![0]!;
        clock.Moved += TimeSpan.FromSeconds(15);
        var call = await client.HearOf("TournamentV2MatchReady");
        await client.Send(
            "TournamentV2ReadyForMatch",
            new JsonObject { ["TournamentID"] = (string?)run["TournamentID"], ["PlayerID"] = (string?)run["PlayerID"], ["GameID"] = (string?)call["GameID"] });
        await client.HearOf("MatchFound");
        // The match's time is counted as if the call had used up its own: the end is Call +
        // LongestMatch after the call, even though ann was ready at once. From that the first
        // warning's seconds are taken off.
        clock.Moved += LiveRules.Call + LiveRules.LongestMatch - TimeSpan.FromSeconds(LiveRules.Warnings[0]);
        await client.HearOf("MessageBundleMessage", static all => all.ToJsonString().Contains("tournaments.live.ending", StringComparison.Ordinal));
    }

    /// <summary>Whoever has more health wins once time is up, unless the other one has struck the last blow in time.</summary>
    /// <param name="isOwn">Whether the server runs in the player's game, and stands still with it if their machine does.</param>
    /// <param name="late">How many seconds after the match's time it is looked at.</param>
    /// <param name="strikes">Whether the blow comes then.</param>
    [Theory]
    [InlineData(false, 2, true)]
    [InlineData(true, 60, true)]
    [InlineData(false, 4, false)]
    public async Task LastBlowOfAMatch_MayComeLate(bool isOwn, int late, bool strikes)
    {
        // LongestWay allows three seconds for a message on its way. Two seconds after the time a
        // blow still counts; four seconds after it the match ends without one. On a player's own
        // server it has to wait even after sixty, since the machine may have been asleep.
        using var own = LocalServer.Start(new() { Time = clock, LongestWay = TimeSpan.FromSeconds(3), IsPlayersOwn = isOwn });
        own.MakeAccount("ann", "secret", "lantern-cup");
        var ann = own.Accounts.Find("ann")!;
        // Ann has 1 health and her opponent 2, so by health alone she loses. A win can therefore
        // come only from the blow.
        var run = TournamentRuns.Change(
            ann, own.Tournaments.RunsOf(ann)[0], static run => run with { Opening = "7 30x1.1;health=1 30x1.1;health=2 1.begins" });
        using var client = await RawClient.SignIn(own, "ann");
        clock.Moved += TimeSpan.FromSeconds(15);
        var call = await client.HearOf("TournamentV2MatchReady");
        own.Appointments.SetReady(ann, (Guid)call["GameID"]!, isReady: true);
        await client.HearOf("MatchFound");
        var (match, seat) = own.Matches.Of(ann)!.Value;
        clock.Moved += LiveRules.Call + LiveRules.LongestMatch + TimeSpan.FromSeconds(late);

        // The others end as it is looked at.
        await until(() => round().Open.All(one => one.GameID == match.Game.ID));

        if (strikes)
        {
            match.GiveUp(1 - seat);
        }

        await until(() => !round().Open.Any());
        // With the blow she has won, and without it her lower health decides against her.
        Assert.Equal(strikes, Assert.Single(TournamentRuns.Find(ann, run.ID)!.Matches).IsWon);

        // Looks the round up anew each time, through the shard that ann's run names. It fails
        // before the round exists, so it is called after the match has begun.
        Shard round() => own.LiveRounds.Kept.Find(TournamentRuns.Find(ann, run.ID)!.Shard!.Value)!;
    }

    [Fact]
    public async Task ResultThatCannotBeStored_CountsTheNextTime()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetTournamentV2Status");
        await client.HearOf("TournamentV2Status");
        clock.Moved += TimeSpan.FromSeconds(15);
        await client.HearOf("TournamentV2SubRoundStarted");
        var call = JsonNode.Parse((string)(await client.HearOf("Notification"))["payload"]!)!["value"]!;
        var game = Guid.Parse((string)call["GameID"]!);

        // Count succeeds here, but the unit around it fails afterwards and takes everything back.
        // Had the server remembered outside the database that this game is counted, the second
        // Count would be passed over and the cup would wait for this match.
        Assert.Throws<IOException>(() => Player.Database.Together(() =>
        {
            server.LiveRounds.Count(Player, game, Player.ID);
            throw new IOException("The disk is full.");
        }));
        Assert.Empty(Assert.Single(TournamentRuns.Of(Player)).Matches);

        server.LiveRounds.Count(Player, game, Player.ID);
        Assert.Single(Assert.Single(TournamentRuns.Of(Player)).Matches);
    }

    /// <summary>Nobody waits for them for ever, and they find what they have won when they come back.</summary>
    [Fact]
    public async Task PeopleWhoNeverCome_HoldNobodyUp()
    {
        var held = server.Tournaments.Held.First(static one => one.Of.Name == "lantern-cup");

        foreach (var name in (ReadOnlySpan<string>)["ann", "ben", "cleo"])
        {
            server.MakeAccount(name, "secret", "returning-player");
            var (account, dice) = (server.Accounts.Find(name)!, new Dice(1));
            // The runs are stored directly and not entered through the server, so that Expect has
            // to tell the rounds that this cup has players.
            TournamentRuns.Keep(account, Entries.Begin(server, account, held, deck: null, ref dice));
        }

        server.LiveRounds.Expect(held);

        // Thirty seconds at each look, so that calls run out and matches are decided without
        // anybody signed in.
        await until(() => server.Tournaments.Ranking.Of(held).Any(static one => one.Wins == 3), TimeSpan.FromSeconds(30));
        var standings = server.Tournaments.Ranking.Of(held);
        // Three people are filled up to eight players, of whom one goes through without a loss.
        Assert.Equal(8, standings.Count);
        Assert.Empty(server.Tournaments.WithPlayers());
        Assert.Single(standings, static one => one is { Wins: 3, Losses: 0 });
        // Whoever loses the first match has played one, and whoever reaches the last part has
        // played three.
        Assert.All(["ann", "ben", "cleo"], name => Assert.InRange(Assert.Single(TournamentRuns.Of(server.Accounts.Find(name)!)).Matches.Count, 1, 3));
        Assert.Empty(server.Complaints);
    }

    /// <summary>Whoever wasn't there when their match was set is called as soon as they come.</summary>
    [Fact]
    public async Task TwoPeople_WhoWinAgainstAllOthers_MeetInTheEnd()
    {
        var held = server.Tournaments.Held.First(static one => one.Of.Name == "lantern-cup");
        // Filled from within the matches, which can run at the same time, so it has to bear
        // several writers.
        var markets = new ConcurrentBag<int>();

        foreach (var name in (ReadOnlySpan<string>)["ann", "ben"])
        {
            server.MakeAccount(name, "secret", "returning-player");
            var (account, dice) = (server.Accounts.Find(name)!, new Dice(1));
            var deck = PlayerDecks.Of(account, server.Cards)[0];
            // Puts a single card into the market. The markets seen in the matches must then hold
            // one card each, which shows that the deck reached them as it was entered.
            deck = deck with { Piles = new(deck.Piles) { ["ConjurePile"] = [deck.Piles["GeneralPile"][0]] } };
            TournamentRuns.Keep(account, Entries.Begin(server, account, held, deck, ref dice));
        }

        server.LiveRounds.Expect(held);
        // Waits for ben's call before anybody signs in. He then has to find it among his stored
        // notifications, as it can't reach him while he is away.
        await until(
            () => server.NotificationsOf("ben").Any(static one => one.Contains("TournamentV2MatchReady", StringComparison.Ordinal)), TimeSpan.FromSeconds(30));
        var present = 0;
        var players = Task.WhenAll(play("ann"), play("ben"));

        // Time stands still until they are there and while they play, or on a busy machine it would decide their matches.
        await until(() =>
        {
            // One second at a look, and none while somebody is missing or in a match. This
            // condition moves the clock itself, so until gets no step.
            clock.Moved += TimeSpan.FromSeconds(present == 2 && !isPlaying("ann") && !isPlaying("ben") ? 1 : 0);
            return players.IsCompleted;
        });
        // IsCompleted is true after a failure as well. Awaiting the tasks brings the exception to
        // light.
        await players;

        var (winner, loser) = (Assert.Single(TournamentRuns.Of(Player)), Assert.Single(TournamentRuns.Of(server.Accounts.Find("ben")!)));
        // Both win against the computer and ben resigns against ann, so whichever part they meet
        // in, he has one loss and she has three wins.
        Assert.Equal((3, 0, 1), (winner.Wins, winner.Losses, loser.Losses));
        // Ben is out after his loss, so his last match is the one against ann, and it has to stand
        // as won with her.
        Assert.True(winner.Matches.Single(match => match.GameID == loser.Matches[^1].GameID).IsWon);
        Assert.NotEmpty(markets);
        Assert.All(markets, static cards => Assert.Equal(1, cards));
        Assert.Empty(server.Complaints);

        bool isPlaying(string name) => server.Matches.Of(server.Accounts.Find(name)!) is not null;

        // Plays one person until their part in the cup ends. Notifications that call to a match
        // are answered with being ready, and a match found is ended by a resignation at once.
        async Task play(string name)
        {
            using var client = await RawClient.SignIn(server, name);
            await client.Send("GetNotifications");
            // Counted once the player is signed in and has asked for what they missed. Both
            // players run at the same time, hence Interlocked.
            Interlocked.Increment(ref present);

            while (await client.Hear() is var (heard, value) && heard != "TournamentV2EntryFinished")
            {
                // The match may be over before its message is read. Of gives null then, the
                // pattern doesn't fit, and the message is passed over.
                if (heard == "MatchFound" && server.Matches.Of(server.Accounts.Find(name)!) is var (match, seat))
                {
                    // Against each other ann wins.
                    var loser = name == "ben" && server.Matches.Of(Player)?.Match == match ? seat : 1 - seat;
                    // Both clients name the same loser when they meet: with ben at seat 1, his own
                    // gives seat 1, and ann's gives 1 - 0 = 1. Markets are noted before the
                    // resignation, and for people only.
                    match.Post(() =>
                    {
                        match.Table.Match.Players.Where(player => match.Game.Players[player.Seat].IsPerson).ToList()
                            .ForEach(player => markets.Add(player.Market.Count));
                        match.Table.ResignMatch(loser);
                    });
                }
                else if (heard is "Notification" or "NotificationsRequested")
                {
                    // One notification comes by itself, and several come in a list. Both are
                    // treated as a list here.
                    foreach (var told in heard == "Notification" ? (IEnumerable<JsonNode?>)[value] : value["notificationList"]!.AsArray())
                    {
                        // What has ForceStartAt is a call to a match. Other notifications are
                        // passed over.
                        if (JsonNode.Parse((string)told!["payload"]!)!["value"] is JsonObject call && call.ContainsKey("ForceStartAt"))
                        {
                            await client.Send("TournamentV2ReadyForMatch", new JsonObject
                            {
                                ["TournamentID"] = (string?)call["TournamentID"], ["PlayerID"] = (string?)call["PlayerID"],
                                ["GameID"] = (string?)call["GameID"],
                            });
                        }
                    }
                }
            }
        }
    }

    /// <summary>Who has said that they are ready has no way back, and only hears of the match or of its end.</summary>
    [Theory]
    [InlineData("the other one has gone")]
    [InlineData("nobody waits for it any more")]
    [InlineData("another match is set for them")]
    [InlineData("the server failed")]
    public async Task WhoeverIsReady_IsToldThatTheMatchDoesNotBegin(string why)
    {
        server.MakeAccount("ann", "secret", "returning-player");
        server.MakeAccount("ben", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        var game = Guid.NewGuid();
        // One appointment serves the four cases. It is awaited only where the server is to fail,
        // so Begin is reached and throws there. In the case where nobody waits, the same minute
        // passes and IsAwaited keeps it from beginning.
        server.Appointments.Make(new Appointment(
            game, clock.GetUtcNow().AddMinutes(1), [.. ((ReadOnlySpan<string>)["ann", "ben"]).ToArray().Select(name =>
                new Invited(server.Accounts.Find(name)!) { Call = new object(), ForcedStart = new object() })])
        {
            IsAwaited = () => why == "the server failed",
            Begin = static _ => throw new InvalidOperationException("No deck."),
        });
        await client.Send("MatchGamePlayerReady", new JsonObject { ["GameID"] = $"{game}", ["Ready"] = true });
        // Being ready must have arrived first. Otherwise the match could be called off before ann
        // has said so, which would be another case.
        await client.HearOf("MatchGameReadyReceived");

        if (why == "the other one has gone")
        {
            server.Appointments.Cancel(game);
        }
        else if (why == "another match is set for them")
        {
            server.SetMatch("ann", other: null, TimeSpan.FromMinutes(1));
        }
        else
        {
            // Ben hasn't said that he is ready, so the match is due only when its time is up. Two
            // cases come here: nobody waits for it any more, or the server fails.
            clock.Moved += TimeSpan.FromMinutes(1);
        }

        // Whatever the reason, ann hears the same message, with the ID of the game that she was
        // ready for.
        Assert.Equal($"{game}", (string?)(await client.HearOf("GameDoesNotExist"))["gameID"]);
        // Ben was called as well. His call must go, or he would find one to a match that doesn't
        // exist.
        await until(() => server.NotificationsOf("ben").Count == 0);
    }

    /// <summary>They would read that it doesn't take place, and find themselves in it.</summary>
    [Fact]
    public async Task MatchThatIsCalledOffAsItBegins_Begins()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        // begun is no game, but a mark that is sent from within Begin.
        var (game, begun) = (Guid.NewGuid(), Guid.NewGuid());
        server.Appointments.Make(new Appointment(game, clock.GetUtcNow(), [new Invited(Player) { Call = new object(), ForcedStart = new object() }])
        {
            Begin = _ =>
            {
                // The appointment is called off while it is already beginning. If ann were told of
                // that, she would hear game before begun, and the assertion below would see the
                // wrong ID first.
                server.Appointments.Cancel(game);
                server.Registry.Tell(Player, new GameDoesNotExist(begun));
            },
        });
        Assert.Equal($"{begun}", (string?)(await client.HearOf("GameDoesNotExist"))["gameID"]);
    }

    /// <summary>Their opponent has to be taken from another match first, and they begin one themselves just then.</summary>
    [Fact]
    public async Task PlayerWhoIsReadyInTheLastMoment_ComesIntoTheMatch()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        server.MakeAccount("ben", "secret", "returning-player");
        using var ann = await RawClient.SignIn(server, "ann");
        using var ben = await RawClient.SignIn(server, "ben");
        // Holds ben's match still until the test lets go, so that he can't be taken out of it yet
        // and the new match has to wait for him.
        using var isLate = new ManualResetEventSlim();
        Assert.Null(server.Matches.Begin(server.SessionOf("ben")!, server.Matches.AnySetup(), new Purpose()));
        server.Matches.Of(server.Accounts.Find("ben")!)!.Value.Match.Post(() => isLate.Wait());
        var game = server.SetMatch("ann", "ben", TimeSpan.FromMinutes(1));
        // Time is up, and the start is forced although ann hasn't answered. Her answer comes after
        // that, while ben is still held.
        clock.Moved += TimeSpan.FromMinutes(1);
        await ann.HearOf("MatchGameForceStarting");
        await ann.Send("MatchGamePlayerReady", new JsonObject { ["GameID"] = $"{game}", ["Ready"] = true });
        await ann.HearOf("MatchGameReadyReceived");
        // In that gap ann begins a match of her own. It must not keep her out of the one that she
        // is called to.
        Assert.Null(server.Matches.Begin(server.SessionOf("ann")!, server.Matches.AnySetup(), new Purpose()));
        var other = server.Matches.Of(Player)!.Value.Match;
        isLate.Set();
        // Both have to come true: ann is in the game that was set, and the match that she began
        // meanwhile has ended.
        await until(() => server.MatchOf("ann")?.Game == game && other.IsOver);
    }

    /// <summary>No game is played just then that they could give up. All others who are called would wait for its end.</summary>
    [Fact]
    public async Task PlayerWhoIsBetweenTwoGames_IsTakenFromThere()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        // Two wins are needed, so the match goes on after one lost game. The pause between the
        // games is the state that this test is after.
        server.BeginMatch("ann", "7 kindling high-water", winsNeeded: 2);
        var (match, seat) = server.Matches.Of(Player)!.Value;
        match.Post(() => match.Table.Resign(seat));
        // Resign ends the game but not the match. Until Between is set, the resigned game could
        // still be the one that is played.
        await until(() => match.Table.Between is not null);
        // Due at once, so ann is called away while the pause lasts.
        var game = server.SetMatch("ann", other: null, TimeSpan.Zero);
        await until(() => server.MatchOf("ann")?.Game == game);
    }

    /// <summary>The other one would play for a win that they have already.</summary>
    [Fact]
    public async Task WhoeverGivesUpACup_JustAsTheirMatchBegins_DoesNotPlayIt()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        Assert.Single(server.Tournaments.RunsOf(Player));
        // Moves on second by second until the call is stored. The match is then set, but hasn't
        // begun.
        await until(() => server.NotificationsOf("ann").Count > 0, TimeSpan.FromSeconds(1));
        var run = Assert.Single(TournamentRuns.Of(Player));
        // Writes the end of the run straight into the store. The appointment isn't told, so the
        // round has to notice it by itself when the call's time is up.
        TournamentRuns.Keep(Player, run with { IsActive = false });
        clock.Moved += LiveRules.Call;
        // The match counts as lost without having been played, and the others needn't wait for it.
        await until(() => server.LiveRounds.Kept.StandingsOf(run.Tournament).Single(one => one.AccountID == Player.ID).Losses == 1);
    }

    /// <summary>Nobody would ever come to their matches, for which all others wait.</summary>
    [Fact]
    public async Task WhoeverHasTheirAccountDeleted_HasGivenUpTheirCup()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        Assert.Single(server.Tournaments.RunsOf(Player));
        await until(() => server.NotificationsOf("ann").Count > 0, TimeSpan.FromSeconds(1));
        // Read before the account is deleted, since the way to the round leads through ann's run.
        var round = Assert.Single(TournamentRuns.Of(Player)).Shard!.Value;
        var token = await Web.Token(server, "ann", "secret");
        await Web.Get(server, "/prod/account/v2/requestaccountdelete", "vrk_platform_token", token.ToJsonString());
        // Ann is the one player with a run. Her seat stays in the round, but is marked as gone.
        Assert.True(Assert.Single(server.LiveRounds.Kept.Find(round)!.Players, static player => player.Run is not null).IsGone);
    }

    /// <summary>The others of the cup would wait for a match that never begins.</summary>
    [Fact]
    public async Task WhoeverPlaysInACup_IsExpectedForNoOtherMatch()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        // This match is set an hour ahead, before the cup calls her.
        server.SetMatch("ann", other: null, TimeSpan.FromHours(1));
        Assert.Single(server.Tournaments.RunsOf(Player));
        // Exactly one call is left, and it is the cup's: the earlier one has been withdrawn and
        // not just joined by another.
        await until(
            () => server.NotificationsOf("ann") is [var call] && call.Contains("TournamentV2MatchReady", StringComparison.Ordinal), TimeSpan.FromSeconds(1));
        // The other way round it is refused. No second call may remain from the attempt, which the
        // next line checks.
        Assert.Throws<FormatException>(() => server.SetMatch("ann", other: null, TimeSpan.FromHours(1)));
        Assert.Single(server.NotificationsOf("ann"));
    }

    /// <summary>As a full disk does, for a moment.</summary>
    [Fact]
    public async Task ACallThatCantBeStored_IsMadeLater()
    {
        server.MakeAccount("ann", "secret", "lantern-cup");
        Assert.Single(server.Tournaments.RunsOf(Player));
        // The trigger makes each new notification fail with the word "full", by which the
        // complaint is recognised below.
        Player.Database.Run("CREATE TRIGGER full BEFORE INSERT ON notifications BEGIN SELECT RAISE(ABORT, 'full'); END");
        await until(() => server.Complaints.Any(static one => one.Contains("full", StringComparison.Ordinal)), TimeSpan.FromSeconds(1));
        Player.Database.Run("DROP TRIGGER full");
        // The clock isn't moved from here on, so the call has to be made again without waiting for
        // a later time.
        await until(() => server.NotificationsOf("ann").Any(static one => one.Contains("TournamentV2MatchReady", StringComparison.Ordinal)), TimeSpan.Zero);
    }

    /// <summary>Where decks are chosen before each match, nobody needs one to enter.</summary>
    [Fact]
    public async Task WhoeverHasNoDeck_PlaysWithAReadyMadeOne()
    {
        server.MakeAccount("ann", "secret", "ferry-rounds");
        // Takes away each deck, so that the match can begin only with one that the server
        // provides.
        PlayerDecks.Change(Player, server.Cards, static decks => decks.RemoveAll(static _ => true));
        Assert.Single(server.Tournaments.RunsOf(Player));
        await until(() => server.Matches.Of(Player) is not null, TimeSpan.FromSeconds(1));
        Assert.Empty(server.Complaints);
    }

    [Fact]
    public async Task TheBestOfTheDay_GoOn_AndTheirRankBringsAPrize()
    {
        // The others play differently each day.
        clock.Moved = new DateTimeOffset(2027, 3, 3, 12, 0, 0, TimeSpan.Zero) - clock.GetUtcNow();
        var held = server.Tournaments.Held.First(static one => one.Of.Name == "crown-of-lanterns");

        // Ann has won her five matches of the day, and ben has lost his five.
        foreach (var (name, wins) in (ReadOnlySpan<(string, int)>)[("ann", 5), ("ben", 0)])
        {
            server.MakeAccount(name, "secret", "returning-player");
            var (account, dice) = (server.Accounts.Find(name)!, new Dice(1));
            var run = Entries.Begin(server, account, held, deck: null, ref dice);
            // Matches that nobody has played: the first of them, as many as wins says, are won.
            // Their times lie a millisecond apart from the tournament's start on, so they count
            // for this day and have an order.
            TournamentRuns.Keep(account, run with { Matches = [.. Enumerable.Range(0, 5)
                .Select(i => new TournamentMatch(Guid.NewGuid(), i < wins, Guid.NewGuid(), "", "", held.Start.ToUnixTimeMilliseconds() + i, 0))] });
        }

        server.LiveRounds.Expect(held);
        // At End the day is over and its best are chosen for the live round.
        clock.Moved += held.End - clock.GetUtcNow();
        await until(() => server.NotificationsOf("ann").Any(static one => one.Contains("TournamentV2NewRoundPromotion", StringComparison.Ordinal)));
        await until(() => !Assert.Single(TournamentRuns.Of(server.Accounts.Find("ben")!)).IsActive);
        // Ben is out, but may still look at the round.
        Assert.NotEmpty(server.LiveRounds.Onlookers.ViewFor(server.Accounts.Find("ben")!, held.ID, held.LiveRoundID, shardID: null).Matches);
        await until(() => server.LiveRounds.Kept.StandingsOf(held.ID).Any(static one => one.Wins == 3), TimeSpan.FromSeconds(30));
        // Five matches of the day and one to three of the live round make six to eight.
        Assert.InRange(Assert.Single(TournamentRuns.Of(Player)).Matches.Count, 6, 8);

        // Prizes for the rank come once the whole tournament is over, which is later than the end
        // of the day.
        clock.Moved += held.Over - clock.GetUtcNow();
        server.Tournaments.Prizes.Settle();
        Assert.NotEmpty(Assert.Single(TournamentRuns.Of(Player)).RankPrizes);
        Assert.Empty(Assert.Single(TournamentRuns.Of(server.Accounts.Find("ben")!)).RankPrizes);
        Assert.Empty(server.Complaints);
    }

    /// <summary>On the season's last day, also if they haven't played. Only the computer makes room: another player has the last seat.</summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(19, false)]
    public async Task WhoeverHasEnoughCupPoints_GoesOn_AndTakesNobodysPlace(int points, bool goesOn)
    {
        var (table, held) = (server.Content.Get<TournamentTable>(), null as HeldTournament);

        // Looks for the last day of a month on which exactly seven of the computer's players have
        // five wins. The first one tried is 1 January 2027 plus one month minus one day, so 31
        // January at noon. With ben's four wins these seven fill the eight seats, and ann can get
        // in only if one of the computer's makes room.
        for (var month = 1; held is null || Standings.Of(held, table, held.End, []).Count(static one => one is { Wins: 5 }) != 7; month++)
        {
            clock.Moved += new DateTimeOffset(2027, 1, 1, 12, 0, 0, TimeSpan.Zero).AddMonths(month).AddDays(-1) - clock.GetUtcNow();
            held = server.Tournaments.Held.First(static one => one.Of.Name == "crown-of-lanterns");
        }

        foreach (var (name, wins) in (ReadOnlySpan<(string, int)>)[("ann", 0), ("ben", 4)])
        {
            server.MakeAccount(name, "secret", "returning-player");
            var (account, dice) = (server.Accounts.Find(name)!, new Dice(1));
            TournamentRuns.Keep(account, Entries.Begin(server, account, held, deck: null, ref dice) with
            {
                Matches = [.. Enumerable.Repeat(new TournamentMatch(Guid.Empty, true, Guid.Empty, "", "", held.Start.ToUnixTimeMilliseconds(), 0), wins)],
            });
        }

        // Points come in two steps: 19 and 1 reach 20, 18 and 1 stay at 19. The message has to
        // come once when the border is crossed, and not at all below it.
        server.Points.Add(Player, new VantrelQCPReward(points - 1, Points.Category), "");
        server.Points.Add(Player, new VantrelQCPReward(1, Points.Category), "");
        Assert.Equal(goesOn ? 1 : 0, server.NotificationsOf("ann").Count(static one => one.Contains("qcp.enough", StringComparison.Ordinal)));

        server.LiveRounds.Expect(held);
        clock.Moved += held.End - clock.GetUtcNow();
        await until(() => server.LiveRounds.Kept.HasBegun(held.ID));
        var players = server.LiveRounds.Kept.AnyOf(held.ID)!.Players.Select(static player => player.AccountID).ToArray();
        // There are eight players in both cases, so ann replaces somebody and isn't added.
        Assert.Equal((8, goesOn), (players.Length, players.Contains(Player.ID)));
        // Ben has the weakest claim by wins, and still it must not be his seat that she takes.
        Assert.Contains(server.Accounts.Find("ben")!.ID, players);
        Assert.Empty(server.Complaints);
    }

    /// <summary>Their points alone would bring them a chest each day, also with the server off.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverIsAmongTheBestByTheirPoints_AndNeverComes_WinsNothing(bool isHeld)
    {
        server.MakeAccount("ann", "secret", "returning-player");
        server.Points.Add(Player, new VantrelQCPReward(Points.Enough, Points.Category), "");
        var (held, dice) = (server.Tournaments.Held.First(static one => one.Of.Name == "crown-of-lanterns"), new Dice(1));
        // The entry has no matches, so her points are the only thing that speaks for her.
        TournamentRuns.Keep(Player, Entries.Begin(server, Player, held, deck: null, ref dice));

        // Once the round is played without her, and once the clock jumps past it, as if the server
        // had been off. The standings have to name her in both cases, but without a prize.
        if (isHeld)
        {
            server.LiveRounds.Expect(held);
            clock.Moved += held.End - clock.GetUtcNow();
            await until(() => server.LiveRounds.Kept.AnyOf(held.ID) is { IsOver: true }, TimeSpan.FromSeconds(30));
        }

        clock.Moved += held.Over - clock.GetUtcNow();
        server.Tournaments.Prizes.Settle();
        Assert.Contains(server.LiveRounds.Kept.StandingsOf(held.ID), one => one.AccountID == Player.ID);
        Assert.Empty(Assert.Single(TournamentRuns.Of(Player)).RankPrizes);
    }

    /// <summary>On some days as many of the computer's players as there are seats have won all their matches.</summary>
    [Fact]
    public async Task WhoeverHasWonAllMatchesOfTheDay_GoesOn()
    {
        var table = server.Content.Get<TournamentTable>();
        var cup = table.All.First(static one => one.Name == "crown-of-lanterns");

        // Each second makes another number, and with it other results of the computer's players.
        // This stops where at least eight of them have five wins and no loss, so that ann has to
        // compete with a full round.
        while (Standings.Of(new HeldTournament(cup, (int)clock.GetUtcNow().ToUnixTimeSeconds() + 15, 1), table, clock.GetUtcNow(), [])
            .Count(static one => one is { Wins: 5, Losses: 0 }) < 8)
        {
            clock.Moved += TimeSpan.FromSeconds(1);
        }

        server.MakeAccount("ann", "secret", "crown-of-lanterns");
        Assert.Single(server.Tournaments.RunsOf(Player));
        // Waits for either outcome, a seat in the round or the end of her run. If it is the wrong
        // one, the next line says so at once.
        await until(() => TournamentRuns.Of(Player) is [{ Shard: not null } or { IsActive: false }]);
        Assert.True(Assert.Single(TournamentRuns.Of(Player)).IsActive);
    }

    [Fact]
    public async Task TheBestOfTheDay_HasThePrizesOfBothRounds_AsSoonAsTheLastOneIsOver()
    {
        server.MakeAccount("ann", "secret", "crown-of-lanterns");
        var held = server.Tournaments.Find(Assert.Single(server.Tournaments.RunsOf(Player)))!;
        // The condition also plays: where a match of ann's is open, it takes back the appointment,
        // so that nobody begins that match, and then counts her as the winner. Between two looks
        // the clock moves on five seconds, which brings the next part.
        await until(
            () =>
            {
                foreach (var match in server.LiveRounds.Onlookers.ViewFor(Player, held.ID, held.LiveRoundID, shardID: null).Matches)
                {
                    if (match.Winner is null && match.Players.Any(player => player.AccountID == Player.ID))
                    {
                        server.Appointments.Cancel(match.GameID);
                        server.LiveRounds.Count(Player, match.GameID, Player.ID);
                    }
                }

                return TournamentRuns.Of(Player) is [{ RankPrizes.Length: > 0 }];
            },
            TimeSpan.FromSeconds(5));

        // Five of the eight wins were those of the day.
        var run = Assert.Single(TournamentRuns.Of(Player));
        // Three wins of the live round join the five of the day, and the prize for wins is there
        // beside the one for the rank.
        Assert.Equal((8, 1), (run.Wins, run.Prizes.Length));
        // The tournament isn't over by the clock yet, so the prizes came from the end of the last
        // round.
        Assert.True(clock.GetUtcNow() < held.Over);
        Assert.Empty(server.Complaints);
    }

    [Fact]
    public async Task MatchThatTheServersEndHasInterrupted_GoesOn_AndNobodyIsCalledToItAgain()
    {
        var folder = Directory.CreateTempSubdirectory("rounds");
        var settings = new LocalServerSettings { Time = clock, DataFolder = folder.FullName };
        Guid game;

        using (var before = LocalServer.Start(settings))
        {
            before.MakeAccount("ann", "secret", "lantern-cup");
            Assert.Single(before.Tournaments.RunsOf(before.Accounts.Find("ann")!));
            // Nobody is signed in. The call runs out, the match begins without ann, and waiting
            // for it in the store makes sure that it outlives this server.
            await until(() => before.KeptMatches.Find(before.Accounts.Find("ann")!) is not null, TimeSpan.FromSeconds(5));
            game = before.KeptMatches.Find(before.Accounts.Find("ann")!)!.Value.Game.ID;
        }

        using (var later = LocalServer.Start(settings))
        {
            // Whoever is called to a match leaves the one that they play.
            Assert.Single(later.NotificationsOf("ann"), static one => one.Contains("TournamentV2MatchReady", StringComparison.Ordinal));
            using var client = await RawClient.SignIn(later, "ann");
            // Signing in brings her back into the stored match with the same ID. The single call
            // above is still the one from before, so the restart has called her to nothing new.
            Assert.Equal(game, later.Matches.Of(later.Accounts.Find("ann")!)?.Match.Game.ID);
            Assert.Empty(later.Complaints);
        }

        folder.Delete(recursive: true);
    }

    /// <summary>Otherwise those who are in it would be there a second time, played by the computer.</summary>
    [Fact]
    public async Task RoundForWhichPlayersQualified_BeginsOnce_AlsoIfTheServerStartsAgain()
    {
        var folder = Directory.CreateTempSubdirectory("rounds");
        var settings = new LocalServerSettings { Time = clock, DataFolder = folder.FullName };
        Guid tournament;

        using (var before = LocalServer.Start(settings))
        {
            before.MakeAccount("ann", "secret", "crown-of-lanterns");
            tournament = Assert.Single(before.Tournaments.RunsOf(before.Accounts.Find("ann")!)).Tournament;
            // Stops the first server after the first part has brought somebody a win, in the
            // middle of the round.
            await until(() => before.LiveRounds.Kept.StandingsOf(tournament).Any(static one => one.Wins == 1), TimeSpan.FromSeconds(1));
        }

        using (var later = LocalServer.Start(settings))
        {
            // Two wins can come only in the next part, so the later server has gone on with the
            // stored round.
            await until(() => later.LiveRounds.Kept.StandingsOf(tournament).Any(static one => one.Wins == 2), TimeSpan.FromSeconds(5));
            // Had the round been made a second time, the standings would have more than eight
            // players.
            Assert.Equal(8, later.LiveRounds.Kept.StandingsOf(tournament).Count);
            Assert.Empty(later.Complaints);
        }

        folder.Delete(recursive: true);
    }

    /// <summary>The game can be open twice, with the same data.</summary>
    [Theory]
    [InlineData("lantern-cup")]
    [InlineData("ferry-rounds")]
    public async Task TwoServers_BeginEachPartOnce_AndOneGoesOnAlone(string cup)
    {
        var folder = Directory.CreateTempSubdirectory("rounds");
        var settings = new LocalServerSettings { Time = clock, DataFolder = folder.FullName };
        var first = LocalServer.Start(settings);
        first.MakeAccount("ann", "secret", cup);
        var run = Assert.Single(first.Tournaments.RunsOf(first.Accounts.Find("ann")!)).ID;
        // playOn wins ann's match and tells how the round stands. This waits until the first part
        // has no open match, so the second server starts in the break before the next one.
        await until(() => playOn(first) is { Part: 0 } round && !round.Open.Any(), TimeSpan.FromSeconds(1));

        using (var second = LocalServer.Start(settings))
        {
            await until(() => playOn(first)!.Part > 0, TimeSpan.FromSeconds(1));
            // The clock stands still, but the servers run in real time. This half second gives the
            // second one the chance to begin a part as well.
            await Task.Delay(500, TestContext.Current.CancellationToken);
            // Exactly one part further, although two servers have seen that the break is over.
            Assert.Equal(1, playOn(first)!.Part);
            // From here on the second server is alone and has to bring the round to its end.
            first.Dispose();
            await until(() => playOn(second)!.IsOver, TimeSpan.FromSeconds(1));
            Assert.Empty(first.Complaints.Concat(second.Complaints));
        }

        folder.Delete(recursive: true);

        // The player wins whatever there is to play.
        Shard? playOn(LocalServer server)
        {
            var player = server.Accounts.Find("ann")!;
            // Null as long as the run belongs to no round yet. The loop below then has nothing to
            // do.
            var round = TournamentRuns.Find(player, run)?.Shard is { } id ? server.LiveRounds.Kept.Find(id) : null;

            // Matches between the computer's players are left to the server. For the others the
            // appointment is taken back before the win is counted, or the match could still begin.
            foreach (var match in round?.Open.Where(round.IsForPeople) ?? [])
            {
                server.Appointments.Cancel(match.GameID);
                server.LiveRounds.Count(player, match.GameID, player.ID);
            }

            return round;
        }
    }

    /// <summary>The first window has called them, too, and stays open.</summary>
    [Fact]
    public async Task WhoeverOpensTheGameAgainOnceTheyAreCalled_FindsTheirMatchThere()
    {
        var folder = Directory.CreateTempSubdirectory("rounds");
        var settings = new LocalServerSettings { Time = clock, DataFolder = folder.FullName, IsPlayersOwn = true };

        using (var first = LocalServer.Start(settings))
        {
            first.MakeAccount("ann", "secret", "lantern-cup");
            var player = first.Accounts.Find("ann")!;
            Assert.Single(first.Tournaments.RunsOf(player));
            using var left = await RawClient.SignIn(first, "ann");
            // The call comes from the first server, before the second one exists.
            await until(() => first.Appointments.Concern(player), TimeSpan.FromSeconds(1));
            clock.Moved += TimeSpan.FromSeconds(10);

            using var second = LocalServer.Start(settings);
            using var client = await RawClient.SignIn(second, "ann");
            // Lets the first window show that it is still there. Even so the match must begin
            // where ann has signed in last.
            await left.Send("GetRerollTime");
            await until(() => first.KeptMatches.Find(player) is not null, TimeSpan.FromSeconds(1));
            // The match runs on the second server and not on the first, although both read the
            // same store.
            Assert.Equal((true, false), (second.Matches.Of(player) is not null, first.Matches.Of(player) is not null));

            // Its time runs out. The first server knows nothing of the player's health, which is better.
            var round = first.LiveRounds.Kept.Open.Single(one => one.Players.Any(seated => seated.AccountID == player.ID));
            var match = round.Open.Single(one => one.GameID == first.KeptMatches.Find(player)!.Value.Game.ID);
            // Puts the clock exactly at the moment when the match is due.
            clock.Moved += DateTimeOffset.FromUnixTimeMilliseconds(match.Due) - clock.GetUtcNow();
            await until(() => first.LiveRounds.Kept.Find(round.ID)!.Open.All(one => one.GameID != match.GameID));
            // Winner is a place in the round's list of players and no account, so it is looked up
            // there.
            var winner = first.LiveRounds.Kept.Find(round.ID)!.Matches.Single(one => one.GameID == match.GameID).Winner;
            Assert.Equal(player.ID, round.Players[winner!.Value].AccountID);
        }

        folder.Delete(recursive: true);
    }

    /// <summary>The window that they have left would begin it as well, and nobody would hear of it.</summary>
    [Fact]
    public async Task WhoeverHasTwoWindows_HearsWhereTheyPlayThatTheirDraftBegins()
    {
        var folder = Directory.CreateTempSubdirectory("rounds");
        var settings = new LocalServerSettings { Time = clock, DataFolder = folder.FullName, IsPlayersOwn = true };

        using (var left = LocalServer.Start(settings))
        {
            using var second = LocalServer.Start(settings);
            left.MakeAccount("ann", "secret", "night-market");
            Assert.Single(left.Tournaments.RunsOf(left.Accounts.Find("ann")!));
            using var client = await RawClient.SignIn(second, "ann");
            // Listening starts before the clock moves, and isn't awaited, because the draft begins
            // only as until puts the clock forward.
            var begins = client.HearOf("DraftStateUpdated");
            await until(() => begins.IsCompleted, TimeSpan.FromSeconds(1));
        }

        folder.Delete(recursive: true);
    }

    /// <returns>Why they can't.</returns>
    private async Task<string?> enter(RawClient client, HeldTournament cup)
    {
        // For refusals only: if she got in, no JoinTournamentFailed would come, and the wait below
        // would be in vain.
        await client.Send("JoinTournamentV2", new JsonObject
        {
            ["TournamentID"] = $"{cup.ID}",
            ["Currency"] = "",
            ["Decks"] = new JsonArray($"{PlayerDecks.Of(Player, server.Cards)[0].DeckID}"),
            ["Selections"] = new JsonArray(),
            ["MetaData"] = new JsonObject(),
        });
        return (string?)(await client.HearOf("JoinTournamentFailed"))["Reason"]!["id"];
    }

    /// <param name="step">How far the clock is put forward each time.</param>
    private async Task until(Func<bool> condition, TimeSpan step = default)
    {
        // Looks first and moves the clock only if the condition doesn't hold yet, so what is true
        // already costs no time. With the default step the clock stands still, and the test just
        // waits for the server. After 3000 rounds of 50 milliseconds, at least 150 seconds, the
        // assertion gives up.
        for (var i = 0; !condition(); i++)
        {
            Assert.InRange(i, 0, 3000);
            clock.Moved += step;
            await Task.Delay(50, TestContext.Current.CancellationToken);
        }
    }
}
