/*
 * Follows a gauntlet from its entry over its matches to its end, and checks that broken lines,
 * late or missing answers and refusals leave the player with the right rewards, stars and screen.
 * Most tests start in a prepared situation on the events screen and disturb the server through the
 * session's Misbehaviour or by cutting the line. Giving up is split into helpers: giveUp returns
 * as soon as the request is pending, so that a test can interfere there, and waitForEnd then waits
 * until the mode's state is Initial again. comeTo does the same for changes of scenes.
 */
using vantrel.cards;
using vantrel.deckEditor;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.select;
using vantrel.landing;
using vantrel.leagues;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.rewards;
using vantrel.runs;
using vantrel.runs.entry;
using vantrel.runs.gauntlet;
using vantrel.runs.line;
using vantrel.server.runs;
using vantrel.server.sessions;
using vantrel.store.wallet;
using vantrel.tournaments;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;
using vrk.engine.drawing;
using vrk.engine.ui;
using GameAttribute = vantrel.server.wire.GameAttribute;
using Gauntlet = vantrel.server.runs.gauntlet.Gauntlet;

namespace vantrel.tests.runs;

public sealed class GauntletTests
{
    /// <summary>Whatever the line does meanwhile, the match counts once, and its chest is there once.</summary>
    [Fact]
    public void WhoeverBeatsTheLastOpponent_OpensADiamondChest_AndCanBeginAnew()
    {
        using var game = new SignedInGame("gauntlet-boss", nameof(VtrScenes.Events));
        // Cut is handed over without being called, so that the line breaks during play and not
        // here.
        var player = new RestlessPlayer(game, seed: 1) { Arrived = Assert.Single(game.Server.Sessions).Cut };
        // The balance from before the match, for comparison with the one after the chest.
        var gold = WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue();
        Assert.Contains("7 wins, 0 losses", game.Texts());
        var isPraised = false;

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            player.RunFrame();
            // The praise is gone again before the player is home, so it is remembered from
            // whichever frame shows it. The score of a fresh run, on the other hand, mustn't show
            // up in a single one.
            isPraised |= game.Texts().Contains("You have beaten them all");
            Assert.DoesNotContain("0 wins, 0 losses", game.Texts());
        }

        Assert.True(isPraised);
        Assert.Equal(1, player.Matches);
        // Initial means that a new run can be entered, which the end of the test tries.
        Assert.Equal(EventState.EventStatus.Initial, GameModeProvider.Find().GetStateForMode(GameModes.Gauntlet)!.State);
        Assert.Equal(1, Finder.FindOrThrow<PveStarsProvider>().CurrentGauntletScore());
        Assert.Empty(AvailableRewards.Get());
        Assert.True(WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue() >= gold + 100);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Do you like the game?"), HeadlessGame.FrameTime);
        game.Settle();
        // The prompt has to be out of the way before the button behind it can be clicked.
        game.Input.Click(game.All<Text>().First(static text => text.Value == "Another time"));
        game.Settle();
        game.Input.Click(game.Find<Button>("Gauntlet"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Choose a deck"), HeadlessGame.FrameTime);

        // Their star brings more the next time.
        Assert.Equal([ChestRewardStates.Diamond, ChestRewardStates.Bronze], game.Find<EnterEventsRewardRenderer>().Model!.ChestRewards);
    }

    [Fact]
    public void WhileGauntletsAreClosed_NoMatchBegins()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        var play = game.Find<Button>("Play");
        // The button must be usable first. Otherwise the second wait would also end if it had
        // never become so.
        game.WaitForThreads(play.IsInteractable, HeadlessGame.FrameTime);
        game.Server.SwitchFeature("gauntletfeature", open: false);
        game.WaitForThreads(() => !play.IsInteractable(), HeadlessGame.FrameTime);
    }

    [Fact]
    public void WhoeverGivesUp_GetsWhatTheirWinsHaveBrought_AlsoIfTheLineBreaks()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        giveUp(game);
        // The request to give up is already pending here. The end of the run must still arrive
        // over the line that comes after this one.
        Assert.Single(game.Server.Sessions).Cut();
        waitForEnd(game);
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Rewards, HeadlessGame.FrameTime);
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    public void WhoeverLosesAStarByGivingUp_ReadsThatBefore(int wins, int starsLeft)
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        var (session, stars) = (Assert.Single(game.Server.Sessions), Finder.FindOrThrow<PveStarsProvider>());
        // Changes only the wins and keeps the rest of the prepared run, among it the one loss that
        // the text below shows.
        var run = game.Server.Runs.Of(session.Account!, Gauntlet.Mode)! with { Wins = wins };
        Runs.Keep(session.Account!, Gauntlet.Mode, run);
        session.Change(new GameAttribute(Gauntlet.Mode.Stars!.Value, 2));
        // The server's records were changed behind the client's back, so both the stars and the
        // run are sent to it. The wait below ends only when the two have arrived.
        session.Send(Gauntlet.Mode.Tell(game.Server, session.Account!, run));
        game.WaitForThreads(() => game.Texts().Contains($"{wins} wins, 1 loss") && stars.CurrentGauntletScore() == 2);
        game.Settle();
        game.Input.Click(game.Find<Button>("GiveUp"));
        game.Settle();
        // A warning is due only if a star will be lost. From 2 stars, 2 wins leave 1, so it must
        // be there; 3 wins leave both, so it mustn't.
        Assert.Equal(starsLeft < 2, game.Texts("Prompts").Any(static text => text.Contains("you lose a star", StringComparison.Ordinal)));

        game.Input.Click(game.Find<Button>("RedButton"));
        waitForEnd(game);
        Assert.Equal(starsLeft, stars.CurrentGauntletScore());
    }

    [Fact]
    public void WithoutAnAnswer_PlayersCanGiveUpAgain()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        var session = Assert.Single(game.Server.Sessions);
        // The request isn't heard at all, so nothing happens on the server and the player has to
        // ask a second time.
        session.Misbehaviour.Deaf = true;
        giveUp(game);
        readThatItTakesLong(game);

        session.Misbehaviour.Stop();
        giveUp(game);
        waitForEnd(game);
    }

    [Fact]
    public void AnswerThatComesLate_StillBringsTheRewards()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        var session = Assert.Single(game.Server.Sessions);
        // Unlike a deaf server, a silent one has heard the request and only holds its answer back.
        // Once it may speak, the run ends without a second request.
        session.Misbehaviour.Silent = true;
        giveUp(game);
        readThatItTakesLong(game);

        session.Misbehaviour.Stop();
        waitForEnd(game);
        game.Settle();
        game.Input.Click(game.Find<Button>("OpenChest"));
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Rewards, HeadlessGame.FrameTime);
    }

    /// <summary>Its call would take them from the match, which is lost then.</summary>
    [Theory]
    [InlineData(-5, false)]
    [InlineData(5, false)]
    [InlineData(30, true)]
    public void WhoeverIsInACup_BeginsNoMatchOfARun_WhileItCanCall(int minutesUntilIt, bool canPlay)
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        // Counted from now: -5 is a round that began five minutes ago and, lasting 30, goes on for
        // another 25. 5 is one about to begin, and 30 is far enough away for a match before it.
        var (tournament, start) = (new TournamentID(Guid.NewGuid()), VantrelTournamentTimeUtil.Now + TimeSpan.FromMinutes(minutesUntilIt));
        var round = new TournamentV2RoundData
        {
            RoundFormat = TournamentV2RoundFormats.Synchronous,
            RoundStartTime = start,
            RoundEndTime = start + TimeSpan.FromMinutes(30),
        };
        // The button is usable before the cup is known, so a change afterwards comes from the cup.
        Assert.True(game.Find<Button>("Play").Interactable);
        // Tells the client of a cup and the player's active entry in it. Both carry the same
        // tournament id, which is what connects them.
        SessionProvider.Find().DispatchOfflineMessage(
            new TournamentV2Status
            {
                Definitions = [new() { TournamentID = tournament, RoundData = [round] }],
                Entries = [new() { PlayerID = new(Guid.NewGuid()), TournamentID = tournament, Active = true }],
            },
            sanitize: false);
        game.RunFrames(3);
        Assert.Equal(canPlay, game.Find<Button>("Play").Interactable);

        // A new one would begin with the chosen deck, though without its first match.
        var entry = new BuyInPrompt(BuyInData.Mode.Gauntlet, BuyInProvider.GetDataComposition(BuyInData.Mode.Gauntlet));
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, entry));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Choose a deck"), HeadlessGame.FrameTime);
        game.Settle();
        Assert.Equal(canPlay, game.Find<Button>("begin").Interactable);
    }

    /// <summary>Players look into one run after the other, and press without looking again.</summary>
    [Fact]
    public void WhereOneRunHasCancel_TheNextOneTakesNoGold()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        // Two different prompts must have their way out at exactly the same point, or a second
        // press there could land on something that costs gold.
        Assert.Equal(placeOfCancel(BuyInData.Mode.Gauntlet, "Choose a deck"), placeOfCancel(BuyInData.Mode.Draft, "1,000"));

        // Opens the prompt, waits for a text that only comes with its content, and closes it again
        // so that the next call starts clean. The point is read before the click, because the
        // button is gone afterwards.
        Vector2 placeOfCancel(BuyInData.Mode mode, string way)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new BuyInPrompt(mode, BuyInProvider.GetDataComposition(mode))));
            game.WaitForThreads(() => game.Texts("Prompts").Contains(way), HeadlessGame.FrameTime);
            game.Settle();
            var cancel = game.Find<Button>("close");
            var place = game.Input.PointOf(cancel);
            game.Input.Click(cancel);
            game.WaitForThreads(() => !cancel.Exists(), HeadlessGame.FrameTime);
            return place;
        }
    }

    /// <summary>It can have been given up on another device.</summary>
    [Fact]
    public void MatchOfAGauntletThatIsGone_DoesNotBegin_AndThePlayerReadsWhy()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        // No gauntlet is running in this game, and without a choice of deck the command goes
        // straight on to ask for a match.
        CommandUtil.Execute(new PlayGauntletGame(requireDeckSelection: false, DeckConstants.Default.DeckFormatID));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The match could not begin: This run is no longer there."), HeadlessGame.FrameTime);
    }

    /// <summary>It has its deck already, whatever they would choose now.</summary>
    [Fact]
    public void WhereOnlyTheFirstMatchFails_ThePlayerComesToTheGauntletThatHasBegun()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        // Must be listening before the command runs, since the news that the gauntlet has begun is
        // what makes the server deaf.
        var fault = new DeafOnceBegun(Assert.Single(game.Server.Sessions));
        SessionProvider.Find().AddListener<SurvivalModeStatus>(fault.Begin);
        CommandUtil.Execute(new PlayGauntletGame(requireDeckSelection: true, DeckConstants.Default.DeckFormatID));
        comeTo(game, VtrScenes.GameDeckSelect);
        game.Input.Click(game.Find<Button>("play"));
        // The request for the match is out, but the deaf server won't answer it. The error is
        // therefore given by the test, and only now, when there is a request it can belong to.
        game.WaitForThreads(static () => MatchmakingProvider.Find().Current is { IsRequesting: true }, HeadlessGame.FrameTime);
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequestError { ErrorMessage = new LocalizableText("The tables are full.") }, sanitize: false);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The match could not begin: The tables are full."), HeadlessGame.FrameTime);
        comeTo(game, VtrScenes.Events);
        // Keeps the listener reachable until here, so that the garbage collector can't take it
        // while the test still needs it.
        GC.KeepAlive(fault);
    }

    /// <summary>Players look at it time after time, and where its cards are to be had.</summary>
    [Fact]
    public void DeckOfARun_LeadsBackToIt_AndIsChosenForNoOtherGame()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        game.Find<EventDeck>().Open();
        comeTo(game, VtrScenes.DeckBuilder);
        // Remembered so that the deck chosen below is sure to be a different one.
        var played = Finder.FindOrThrow<DeckEditScene>().Model.DeckID;
        // The way back is tested over two steps: from the store to the deck and from the deck to
        // the run. Opening the deck a second time shows that the detour hasn't spoilt the way.
        CommandUtil.Execute(new SceneTransition(VtrScenes.Store));
        comeTo(game, VtrScenes.Store);
        game.Input.Press(Key.Escape);
        comeTo(game, VtrScenes.DeckBuilder);
        game.Input.Press(Key.Escape);
        comeTo(game, VtrScenes.Events);
        game.Find<EventDeck>().Open();
        comeTo(game, VtrScenes.DeckBuilder);
        game.Input.Press(Key.Escape);
        comeTo(game, VtrScenes.Events);

        var (format, rules) = (DeckConstants.Default.DeckFormatID, Finder.FindOrThrow<DeckValidationProvider>());
        // Any deck that isn't the run's and is allowed in the format. Were it the run's deck, the
        // last assertion couldn't tell whether that one had been carried over.
        var last = Decks.Find().All.Values.First(deck => !deck.DeckID.Equals(played) && rules.Allows(deck, format, out _));
        Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().SetPreferredDeck(DeckFormatData.DefaultDeckFlavor, last.DeckID);
        CommandUtil.Execute(new GoToLanding());
        comeTo(game, VtrScenes.Landing);
        CommandUtil.Execute(new PlayVersusGame(GameModes.Ranked, format));
        comeTo(game, VtrScenes.GameDeckSelect);
        // The preferred deck must be selected although the run's deck was the last one opened.
        Assert.Equal(last, Finder.FindOrThrow<GameDeckSelector>().Model!.SelectedDeck);
    }

    /// <summary>The run has ended when they went there, and nothing on its screen would be true any more.</summary>
    [Fact]
    public void WhoeverMendsTheirDeck_AfterARunThatBroughtNothing_ComesHome()
    {
        using var game = new SignedInGame("gauntlet-lost", nameof(VtrScenes.Events));
        game.Find<EventDeck>().Open();
        comeTo(game, VtrScenes.DeckBuilder);
        // The run ends while the deck is open, so going back mustn't lead to the events screen any
        // more, as it would in a run that goes on.
        game.WaitForThreads(static () => GameModeProvider.Find().GetStateForMode(GameModes.Gauntlet)!.State == EventState.EventStatus.Initial);
        game.Input.Press(Key.Escape);
        comeTo(game, VtrScenes.Landing);
    }

    /// <summary>They find it at home.</summary>
    [Fact]
    public void WhoeverCannotEndTheirRun_ReadsWhy()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        Assert.Single(game.Server.Sessions).Misbehaviour.Refusal = "The gates are shut.";
        // The command is run directly, without the prompt. The function that would name what comes
        // next gives null, and the refusal has to be read all the same.
        CommandUtil.Execute(new RunEnd(new ResetSurvival(), static _ => null));
        game.WaitForThreads(() => game.Texts().Contains("The gates are shut."), HeadlessGame.FrameTime);
    }

    [Fact]
    public void WaitingRun_MakesNoGarbage()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        // Lets one-time work finish first, so that only what a waiting screen does in each frame
        // is measured.
        game.RunFrames(60);
        Assert.Equal(0, Allocations.Of(() => game.Engine.RunFrame(HeadlessGame.FrameTime)));
    }

    /// <summary>
    /// Asks whether the game is staying at the screen and then lets it settle, so that the next
    /// step doesn't fall into a change of scenes.
    /// </summary>
    private static void comeTo(SignedInGame game, VtrScenes screen)
    {
        game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime, what: $"{screen}");
        game.Settle();
    }

    private static void giveUp(SignedInGame game)
    {
        game.Input.Click(game.Find<Button>("GiveUp"));
        // The prompt names the chest that the wins have brought. This helper therefore fits only
        // runs whose wins are worth a silver one.
        game.WaitForThreads(() => game.Texts("Prompts").Any(static text => text.Contains("a silver chest", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("RedButton"));
        // Returns once quitting is pending, or once there is no event data any more because the
        // answer was quicker. It doesn't wait for the end of the run.
        game.RunUntil(static () => !Finder.TryFind(out EventData? data) || data.PendingQuit);
    }

    /// <summary>In few frames: after some real seconds the line would count as broken.</summary>
    private static void readThatItTakesLong(SignedInGame game)
    {
        // Time passes in steps of 1 instead of a frame's length, so the wait for an answer runs
        // out after few frames.
        game.WaitForThreads(() => game.Texts().Contains("The server took too long to answer. Please try again."), elapsed: 1);
        game.Settle();
    }

    /// <summary>The player's patience doesn't run out meanwhile, however slow the machine is.</summary>
    private static void waitForEnd(SignedInGame game) =>
        game.WaitForThreads(static () => GameModeProvider.Find().GetStateForMode(GameModes.Gauntlet)!.State == EventState.EventStatus.Initial);

    /// <summary>From the moment on in which a gauntlet begins the server hears of nothing.</summary>
    private sealed class DeafOnceBegun(Session session)
    {
        /// <summary>
        /// What the message says doesn't matter, only that it has come. From then on the session
        /// hears nothing until someone resets it.
        /// </summary>
        public void Begin(SurvivalModeStatus begun) => session.Misbehaviour.Deaf = true;
    }
}
