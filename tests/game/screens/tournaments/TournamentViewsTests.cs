/*
 * Checks what tournament views, tiles, rule texts and prompts show a signed-in player, and when
 * tournaments change phase. Each test starts its own SignedInGame first, since the providers it
 * then asks through Find() get their tournaments and account from that session. Most tests build a
 * scrap of markup, give its SubscriptionProvider a DataComposition, run frames and only then read
 * the texts, buttons or validators. Others dispatch messages into the session, open a dialog or
 * start on the Landing scene and read what appears there.
 */
using vantrel.cards.archetypes;
using vantrel.cards.zoom;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.rewards;
using vantrel.tournaments;
using vantrel.tournaments.data;
using vantrel.tournaments.dialog;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vantrel.tournaments.records;
using vantrel.tournaments.run;
using vantrel.tournaments.views;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.ids;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.tournaments;

public sealed class TournamentViewsTests
{
    /// <summary>
    /// What views say and show of two tournaments: of one with a run of five wins and two losses, and of one with a deck by lot, of three
    /// games.
    /// </summary>
    private static readonly (string View, string OfLeague, string OfBlades)[] cases =
    [
        ("<SetLabelFromQualifyingTournament label='@text' qualifiersLocKey='best go on' defaultLocKey='all stay'/>", "all stay", "all stay"),
        ("<SetActiveFromHaveMaxLosses objects='@shown'/>", "shown", ""),
        ("<SetActiveFromHaveTournamentURL objects='@shown'/>", "", ""),
        ("<EventsForSynchronousType><ObjectsToActivate><ObjectForSyncType roundType='None' syncEvent='@shown.SetActive(true)'/></ObjectsToActivate></EventsForSynchronousType>",
            "shown", "shown"),
        ("<EventsForSynchronousType><ObjectsToActivate><ObjectForSyncType roundType='Swiss' syncEvent='@shown.SetActive(true)'/></ObjectsToActivate></EventsForSynchronousType>",
            "", ""),
    ];

    /// <summary>
    /// Tries every view in the table against both tournaments, ten passes in one game. An empty
    /// expectation means that the child stays inactive and the label stays blank, as the view for a
    /// limit on losses does for borrowed-blades.
    /// </summary>
    [Fact]
    public void Views_SayAndShow_WhatHoldsOfATournament()
    {
        using var game = new SignedInGame("weekend-league");
        // The compositions are made once and reused by all views. ToDictionary throws if two
        // active tournaments share a name, so names must be unique.
        var tournaments = TournamentsV2Provider.Find().ActiveTournaments
            .ToDictionary(static one => one.Name!, static one => TournamentCommands.CreateTournamentPreviewDataComposition(one.TournamentID!)!);

        foreach (var (view, ofLeague, ofBlades) in cases)
        {
            foreach (var (name, expected) in (ReadOnlySpan<(string, string)>)[("weekend-league", ofLeague), ("borrowed-blades", ofBlades)])
            {
                var provider = game.Build<SubscriptionProvider>(
                    $"<SubscriptionProvider/><Text id='text'/>{view}<Object id='shown' name='Shown' active='false'/>");
                provider.Data = tournaments[name];
                game.RunFrame();
                // Only Object adds a child; the other elements are components on the provider's
                // own object, which is why child 0 is 'shown' and the Text is found on the
                // provider. An active child hides the label from this check, so "all stay" also
                // proves that the child was left inactive.
                var shown = provider.Transform.GetChild(0).Object.ActiveSelf ? "shown" : provider.GetComponent<Text>()!.Value;
                Assert.True(expected == shown, $"{view} shows \"{shown}\" of {name}, not \"{expected}\".");
                // The next pass builds the same ids 'text' and 'shown' again in this same game, so
                // this pass takes its objects away first.
                GameObjectUtil.Destroy(provider.Object);
            }
        }
    }

    /// <summary>They cost players something in each of these tournaments, whatever else is said of it.</summary>
    [Theory]
    [InlineData("weekend-league", "")]
    [InlineData("borrowed-blades", "")]
    [InlineData("crown-of-lanterns", "")]
    [InlineData("sealed-skies", "The cards are lent: you don’t keep them.")]
    [InlineData("harvest-league", "The cards are lent: you don’t keep them.")]
    [InlineData("old-road-league", "The cards are lent: you don’t keep them.")]
    [InlineData("lantern-cup", "A match lasts 20 minutes at most. Then whoever has more health wins.")]
    [InlineData("night-market", "The cards are lent: you don’t keep them.\nA match lasts 20 minutes at most. Then whoever has more health wins.")]
    public void Rules_SayWhatHoldsOfAllTournamentsOfAKind(string name, string words)
    {
        using var game = new SignedInGame();
        var id = VantrelTournamentUtil.ActiveTournaments.First(one => VantrelTournamentUtil.GetInternalTournamentName(one) == name);
        // The first three lines of the details are left out of the comparison, so an empty
        // expectation means that nothing follows them. For night-market two lines follow, which
        // are joined again with a line break.
        Assert.Equal(words, string.Join('\n', VantrelTournamentUtil.GetDescriptionData(id)!.Main.DetailsString.Split('\n').Skip(3)));
    }

    /// <summary>The server would only refuse them.</summary>
    [Theory]
    [InlineData(0, true, "A random deck, 3 matches")]
    [InlineData(1, false, "You have played here as often as you can.")]
    public void WhoeverHasPlayedAsOftenAsTheyCan_IsNotInvitedToEnter(int runs, bool canEnter, string words)
    {
        using var game = new SignedInGame();
        var blades = TournamentsV2Provider.Find().ActiveTournaments.First(static one => one.Name == "borrowed-blades").TournamentID!;
        var tile = game.Build<SubscriptionProvider>("<SubscriptionProvider/><Use template='tournaments/First' active='true'/>").Transform.GetChild(0);
        // The number of runs is passed in here, so the test needs no played matches. One run is
        // already the limit in borrowed-blades: 0 leaves the button usable, 1 disables it.
        tile.GetComponentOrThrow<SubscriptionProvider>().Data = TournamentCommands.CreateTournamentPreviewDataComposition(blades, runs);
        game.RunFrames(3);
        // Both halves are compared as one tuple, so a failure shows the state of the button and
        // whether the words were found together.
        Assert.Equal((canEnter, true), (game.Find<Button>("nothing").Interactable, game.Texts().Contains(words)));
    }

    /// <summary>Tournaments of the older kind say 0 where there is no limit.</summary>
    [Fact]
    public void MatchIsLeft_UntilTheRoundHasNoMore()
    {
        using var game = new SignedInGame();
        var now = VantrelTournamentTimeUtil.Now;
        // Won by the signed-in account, and started at the same instant as the rounds below, so it
        // falls within their hour.
        var won = new TournamentV2Match { StartTime = now, Winner = AccountProvider.Find().Account.AccountID, Players = [new(), new()] };
        var validator = game.Build<TournamentHaveGamesRemainingValidator>("<SubscriptionProvider/><TournamentHaveGamesRemainingValidator/>");

        // One match has been played. Limits of -1 and 0 both count as none, 2 leaves one match
        // over, and 1 is used up. The same validator gets all four rounds in turn, so it must also
        // follow a change of data.
        foreach (var (limit, isLeft) in (ReadOnlySpan<(int, bool)>)[(-1, true), (0, true), (2, true), (1, false)])
        {
            var round = new TournamentV2RoundData { RoundStartTime = now, RoundEndTime = now + TimeSpan.FromHours(1), MaxGames = limit };
            validator.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(
                new TournamentProgressData(new TournamentV2Player { Matches = [won] }, round),
                new TournamentRoundData(round),
                new TournamentRunData(new TournamentV2Definition(), runsStarted: 0, currentRunComplete: false));
            game.RunFrame();
            Assert.True(validator.Validate == isLeft, $"After one match of at most {limit}.");
        }
    }

    [Theory]
    [InlineData(2, "More matches come with the next part.", "No matches left for now")]
    [InlineData(1, "You have played all your matches here.", "You have played all your matches here.")]
    public void WhoeverHasPlayedAllMatchesOfALeague_ReadsOfMore_OnlyIfMoreCome(int parts, string reason, string words)
    {
        using var game = new SignedInGame();
        var now = VantrelTournamentTimeUtil.Now;
        // The parts are days that follow each other without a gap: part 0 runs from now for a day,
        // and part 1 starts where it ends. With two parts another is still to come; with one, the
        // current part is the last.
        var intervals = Enumerable.Range(0, parts).Select(day => new TournamentV2LeagueIntervalData
        {
            StartTime = now + TimeSpan.FromDays(day), EndTime = now + TimeSpan.FromDays(day + 1),
        });
        var round = new TournamentV2RoundData { LeagueData = new() { Intervals = [.. intervals] } };
        var validator = game.Build<LeagueMatchLeftValidator>("<SubscriptionProvider/><LeagueMatchLeftValidator/><Text/><LeagueMatchesLeft/>");
        // There is no player and no tiebreaker in either case, so the two cases differ only in
        // their number of intervals, and that alone must decide the wording.
        validator.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(
            new TournamentProgressData(player: null, round), new TournamentLeagueData(round, player: null, tiebreakersRemaining: 0));
        game.RunFrame();
        Assert.Equal((false, reason), (validator.Validate, validator.DisabledTooltip?.DisplayText));
        // Only the beginning is compared, as the label may go on after these words.
        Assert.StartsWith(words, validator.GetComponentOrThrow<Text>().Value, StringComparison.Ordinal);
    }

    [Fact]
    public void LossCostsAHeart_OnlyWhereLossesEndTheRun()
    {
        using var game = new SignedInGame();
        var now = VantrelTournamentTimeUtil.Now;
        // The winner is a freshly made account and not the signed-in one, which makes this match a
        // loss.
        var player = new TournamentV2Player
        {
            Matches = [new() { StartTime = now, Winner = new AccountID(Guid.NewGuid()), Players = [new(), new()] }],
        };
        var hearts = game.Build<RunSteps>("<SubscriptionProvider/><RunSteps hearts='true' full='ui/Heart' spent='tournaments/LostHeart'/>");

        // Without a limit, be it -1 or 0, no heart is drawn. With a limit of 2 there are two
        // children although one match is lost, because full and spent hearts are counted together.
        foreach (var (limit, shown) in (ReadOnlySpan<(int, int)>)[(-1, 0), (0, 0), (2, 2)])
        {
            var round = new TournamentV2RoundData { RoundStartTime = now, RoundEndTime = now + TimeSpan.FromHours(1), MaxLosses = limit };
            hearts.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(
                new TournamentProgressData(player, round), new TournamentRoundData(round), new TournamentGameHistoryData(player, isFromMatch: true));
            game.RunFrame();
            Assert.Equal(shown, hearts.Transform.ChildCount);
        }
    }

    /// <summary>Where a final is played for places, the best is what its winner gets.</summary>
    [Theory]
    [InlineData("weekend-league", "For 7 wins")]
    [InlineData("crown-of-lanterns", "Place 1")]
    public void LargeTournament_ShowsTheBestThatCanBeWon_OrWhatThePlayerHasWon(string name, string words)
    {
        using var game = new SignedInGame();
        var id = TournamentsV2Provider.Find().ActiveTournaments.First(one => one.Name == name).TournamentID!;
        var tile = game.Build<SubscriptionProvider>("<SubscriptionProvider/><Use template='tournaments/First' active='true'/>").Transform.GetChild(0);
        show();
        Assert.Contains(words, game.Texts());

        var card = Archetypes.Find().All.Values.First(ArchetypeUtil.IsCard);
        // Puts a claim for this tournament into the session, with one card as its prize. It has to
        // come between the two calls of show(), because the first must still find the general
        // prize and the second the card.
        SessionProvider.Find().DispatchOfflineMessage(
            new TournamentV2LeaderboardRewardClaim
            {
                Claim = new()
                {
                    TournamentID = id,
                    PlayerID = new TournamentEntryID(Guid.NewGuid()),
                    Prizes = [new ArchetypeReward { RewardAmount = 1, Rewards = [card.ArchetypeID] }],
                },
            },
            sanitize: false);
        show();
        Assert.DoesNotContain(words, game.Texts());
        Assert.Contains(game.All<Art>(), art => art.Of == card.GetAttribute(VantrelAttributes.CardImage).Value);

        // Makes a new composition on each call, so that the tile is given what the session holds
        // at that moment.
        void show()
        {
            tile.GetComponentOrThrow<SubscriptionProvider>().Data = TournamentCommands.CreateTournamentPreviewDataComposition(id);
            game.RunFrames(3);
        }
    }

    [Fact]
    public void CardAmongPrizes_CanBeReadThere()
    {
        using var game = new SignedInGame();
        var card = Archetypes.Find().All.Values.First(ArchetypeUtil.IsCard);
        var row = game.Build<SubscriptionProvider>("<SubscriptionProvider/><Use template='ui/Prizes'/>");
        var prize = new AsyncTournamentPrize { Rewards = [new ArchetypeReward { RewardAmount = 1, Rewards = [card.ArchetypeID] }] };
        row.Data = new DataComposition(new TournamentPrizeData(prize, PrizeType.Run));
        game.RunFrame();
        // Exactly one source of a card may be active in the row, and it must carry the very same
        // composition object as the card, not merely an equal one.
        Assert.Same(card.Composition, Assert.Single(game.All<MozProviderSourceMarkup>(), static one => one.CurrentMozSource is not null).Data);
    }

    /// <summary>The final of the Crown of Lanterns pays by rank alone, so nothing is there twice. Other tournaments pay for the wins of each round.</summary>
    [Theory]
    [InlineData(false, new string[0], 1)]
    [InlineData(true, new[] { "Round", "The final round" }, 2)]
    public void PrizesByWins_StandBelowTheNamesOfTheirRounds_WhereThereAreSeveral(bool ofBoth, string[] names, int count)
    {
        using var game = new SignedInGame();
        var cup = TournamentsV2Provider.Find().ActiveTournaments.First(static one => one.Name == "crown-of-lanterns");

        if (ofBoth)
        {
            // Gives the final the prize table of the first round, so both rounds now pay alike.
            // The row "1 – 2" comes from that table: it stands there once as the cup is, and twice
            // after this. This must happen before the composition is made below.
            var (day, final) = (cup.RoundData[0], cup.RoundData[1]);
            (final.PrizeTable, final.PrizeBy) = (day.PrizeTable, day.PrizeBy);
            day.DescriptionData = new TournamentV2DescriptionData { Title = new LocalizableText("tournament.currentround.header") };
            final.DescriptionData = new TournamentV2DescriptionData { Title = new LocalizableText("tournaments.live.final") };
        }

        var data = TournamentCommands.CreateTournamentPreviewDataComposition(cup.TournamentID!)!;
        data.Add(new EventModalSetupData(EventModalSetupData.SetupState.Prizes));
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new PrefabDialogPrompt(["TournamentModalsDialog"], data)));
        // The dialog fills in over time, so the test waits for the first row and then lets
        // everything settle; counting at once could miss the second table.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("1 – 2"), HeadlessGame.FrameTime);
        game.Settle();
        var shown = game.Texts("Prompts");
        Assert.Equal(count, shown.Count(static text => text == "1 – 2"));
        // Compares the order too: the name of the first round must come before that of the final.
        Assert.Equal(names, shown.Where(static text => text is "Round" or "The final round"));
    }

    [Fact]
    public void WhoeverQualifiesWhileTheySignIn_ReadsItAtHome()
    {
        using var game = new SignedInGame("crown-of-lanterns", nameof(VtrScenes.Landing));
        // The wait is the whole check: the message has to turn up among the prompts without any
        // input.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("You are through to the next match."), HeadlessGame.FrameTime);
    }

    /// <summary>Whoever would rather answer later finds "Play" grey for a while.</summary>
    [Fact]
    public void HomeScreen_TellsWhereAMatchWaits()
    {
        using var game = new SignedInGame("crown-of-lanterns", nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock() });
        // The server's clock stands still unless the test moves it, so the moment at which the
        // match is offered doesn't depend on how fast the test runs.
        game.Clock!.Moved = TimeSpan.FromSeconds(30);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Later"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("later"));
        game.Settle();
        // Checked after the offer was put off with "Later", so the waiting match must still block
        // this button and be named on the tile.
        Assert.False(game.Find<Button>("casual").Interactable);
        Assert.Equal(["Crown of Lanterns", "Your match is ready"], tileOf(game));
    }

    [Fact]
    public void HomeScreen_NamesNoCupThatHasClosed()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        Assert.Equal("Lantern Cup", tileOf(game)[0]);
        // After this one long frame the first tile must have passed on to the next tournament by
        // itself, with no new data from the test.
        game.RunFrame(11 * 60);
        Assert.Equal("Night Market", tileOf(game)[0]);
    }

    /// <summary>But for the very moment in which one passes into the next.</summary>
    [Fact]
    public void BothKindsOfTournaments_AreInTheSamePhase()
    {
        using var game = new SignedInGame();
        var now = VantrelTournamentTimeUtil.Now;
        // Six tournaments on the same timetable, each an hour further along than the one before:
        // the first has passed none of its five times, the last has passed all of them.
        AsyncTournamentDefinition[] older = [.. Enumerable.Range(0, 6).Select(passed => new AsyncTournamentDefinition
        {
            ID = new TournamentID(Guid.NewGuid()),
            Active = true,
            PreviewTime = time(0, passed),
            StartTime = time(1, passed),
            EntryClosingTime = time(2, passed),
            ResolutionTime = time(3, passed),
            DisappearTime = time(4, passed),
        })];
        TournamentV2Definition[] newer = [.. older.Select(static one =>
        {
            // The copy keeps the converted times but gets its own ID, so that looking up a phase
            // by ID can't find the older tournament instead.
            var same = OlderTournaments.Convert(one);
            same.TournamentID = new TournamentID(Guid.NewGuid());
            return same;
        })];
        var session = SessionProvider.Find();
        // Both messages must be in before any phase is asked for, since phaseOf hands over nothing
        // but an ID.
        session.DispatchOfflineMessage(new ActiveAsyncTournaments { TournamentDefinitions = older }, sanitize: false);
        session.DispatchOfflineMessage(new TournamentV2Status { Definitions = newer }, sanitize: false);

        // "open", "closed" and "over" stay true once reached. Only "preview" ends, when entry
        // opens, and "visible", when the tournament disappears.
        string[] phases = ["", "visible preview", "visible open", "visible open closed", "visible open closed over", "open closed over"];
        Assert.Equal(phases, older.Select(static one => phaseOf(one.ID!)));
        Assert.Equal(phases, newer.Select(static one => phaseOf(one.TournamentID!)));

        // The half hour keeps now midway between two steps, so the time the test takes can't tip a
        // phase. With two steps passed, the start (step 1) lies half an hour back and the closing
        // (step 2) half an hour ahead: "visible open".
        ZarnTime time(int step, int passed) => now + TimeSpan.FromHours(step - passed + 0.5);

        // Joins the names of the checks that hold, in this fixed order, so that a phase can be
        // compared as one string; if none holds, it is empty.
        static string phaseOf(TournamentID id) => string.Join(' ', ((ReadOnlySpan<(string, bool)>)
        [
            ("visible", VantrelTournamentTimeUtil.IsVisible(id)),
            ("preview", VantrelTournamentTimeUtil.IsInPreview(id)),
            ("open", VantrelTournamentTimeUtil.EntryHasOpened(id)),
            ("closed", VantrelTournamentTimeUtil.EntryHasClosed(id)),
            ("over", VantrelTournamentTimeUtil.HasEnded(id)),
        ]).ToArray().Where(static one => one.Item2).Select(static one => one.Item1));
    }

    /// <summary>
    /// The first two texts of the tournaments area: the name on the first tile, then the line after
    /// it. With fewer texts the array is shorter.
    /// </summary>
    private static string[] tileOf(SignedInGame game) => [.. game.Texts("Tournaments").Take(2)];
}
