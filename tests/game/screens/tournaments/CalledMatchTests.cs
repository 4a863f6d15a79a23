/*
 * Plays through what happens when the server calls a signed-in player to a match: they accept, put
 * it off, ignore it, lose the line or are busy elsewhere. Most tests bring the player somewhere
 * with go, have the server set a match with set, act on the prompt, and wait with expect until
 * that match is on the board. Where the order of events matters, they hold back the session's
 * queue or hand it a message themselves. Server and game don't move in step, so tests wait for a
 * state before they act on it.
 */
using vantrel.cards;
using vantrel.cards.views;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.model;
using vantrel.decks.select;
using vantrel.landing;
using vantrel.login;
using vantrel.match.end;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.puzzles;
using vantrel.quests;
using vantrel.rewards;
using vantrel.runs;
using vantrel.runs.draft;
using vantrel.server;
using vantrel.social;
using vantrel.social.friends;
using vantrel.tournaments;
using vantrel.tournaments.live;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.decks;
using vrk.core.draft;
using vrk.core.ids;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;
using vrk.core.notifications;
using vrk.core.rendering;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.tournaments;

/// <summary>The server sets a match for the player, wherever they are.</summary>
public sealed class CalledMatchTests : IDisposable
{
    /// <summary>
    /// The part after the colon is the reason, which grey buttons also give as their tooltip.
    /// </summary>
    private const string refusal = "The match could not begin: A match is waiting for you.";

    /// <summary>
    /// xUnit makes a new instance for each case, so each has a game and a server of its own.
    /// </summary>
    private readonly SignedInGame game = new("returning-player", nameof(VtrScenes.Landing), server: new() { OpponentPatience = TimeSpan.FromMinutes(5) });

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoeverIsReady_Plays_AndIsNotCalledAgain()
    {
        var id = set(seconds: 120);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Your match is ready"), HeadlessGame.FrameTime);
        // As long as the call stands, no other match can be started from here.
        Assert.DoesNotContain(game.All<Button>("casual"), static way => way.Interactable);
        // A friend's challenge that comes during the call must not be taken up. It is handed to
        // the session here and doesn't come from the server.
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequested { Path = "friends", OpponentID = new AccountID(Guid.NewGuid()) }, sanitize: false);
        Assert.Null(Finder.FindOrThrow<VantrelSocialProvider>().CurrentChallenge.Reference);
        game.Settle();
        game.Input.Press(Key.Return);
        expect(id);
        // An answered call must leave neither its notification nor its command behind, or the
        // player could be called to the same match again.
        Assert.DoesNotContain(Notifications.Find().All, static one => one.Payload is SynchronousMatchReadyNotification);
        Assert.False(CommandRegistry.IsRunning<DisplaySynchronousMatchReadyPrompt>());
    }

    /// <summary>Nobody can take back that they are ready. On the way to two matches they would lose both.</summary>
    [Fact]
    public void WhoeverIsReadyForOneOfTwoMatches_ComesIntoThatOne_AndIsCalledToTheOtherThere()
    {
        game.Server.MakeAccount("ben", "secret", "returning-player");
        // The queue is held until the server has made both calls, so the game hears of them
        // together. Otherwise the first might be shown and answered alone.
        SessionProvider.Find().SuspendQueue();
        var id = new GameID(game.Server.SetMatch(game.Server.Sessions[0].Username!, "ben", TimeSpan.FromSeconds(6)));
        // No match stands behind this ID. If the game went for it, expect(id) below would fail.
        callAlso(nameof(MatchGameReadyToStart), new GameID(Guid.NewGuid()));
        Patience.WaitFor(() => !game.Server.IsAboutToAnswer());
        SessionProvider.Find().ResumeQueue();
        game.WaitForThreads(() => game.All<SynchronousMatchPromptBehaviour>().Count() == 2, HeadlessGame.FrameTime, what: "both calls");
        // The prompts come in no known order, so they are sorted by the match that they name: true
        // holds the one for id, false the one from callAlso. Single then fails if one is missing
        // or there twice.
        var calls = game.All<SynchronousMatchPromptBehaviour>().Select(static one => one.Prompt!).ToLookup(call =>
            call.PromptData.GetOne<SynchronousMatchReadyNotificationLookup>().MatchingNotifications.Any(one =>
                one.Payload is MatchGameReadyToStart ready && ready.GameID == id));
        // No frame runs between the two presses, so the second comes before the game can take its
        // prompt away. The first has to count.
        calls[true].Single().Accept();
        calls[false].Single().Accept();
        // From here on the game is on its way into the match, and neither call may still be shown.
        game.WaitForThreads(static () => MatchmakingProvider.Find().Current is { IsRequesting: true }, HeadlessGame.FrameTime);
        game.Settle();
        Assert.Empty(game.All<SynchronousMatchPromptBehaviour>());

        // They may press that one just before it goes.
        calls[false].Single().Accept();
        game.RunFrames(900);
        expect(id);
        // The other call comes back once they are in the match. It must not take them out again,
        // so the match is checked before and after it.
        game.WaitForThreads(() => game.All<SynchronousMatchPromptBehaviour>().Any(), HeadlessGame.FrameTime);
        expect(id);
    }

    /// <summary>They have signed in anew since. The server tells them nothing more before it begins.</summary>
    [Theory]
    [InlineData("home")]
    [InlineData("deck choice")]
    public void WhoeverWasReady_IsLedIntoTheMatch(string place)
    {
        go(place);
        game.Server.MakeAccount("ben", "secret", "returning-player");
        var id = new GameID(game.Server.SetMatch(game.Server.Sessions[0].Username!, "ben", TimeSpan.FromSeconds(3)));
        // This goes straight to the server and past the prompt, so the server knows that they are
        // ready while the game has not been told by them.
        SessionProvider.Find().Write(new MatchGamePlayerReady(id, ready: true));
        expect(id);
        // Being on the board isn't enough. The command that led there has to end as well, or it
        // would stand in the way of later ones.
        game.WaitForThreads(static () => !CommandRegistry.IsRunning<PlayGameCommand>(), HeadlessGame.FrameTime);
    }

    /// <summary>The other one has given up before it began.</summary>
    /// <param name="isNamed">Whether the server says which match it is.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverIsReadyForAMatchThatIsCalledOff_ComesHome_AndReadsIt(bool isNamed)
    {
        game.Server.MakeAccount("ben", "secret", "returning-player");
        var id = game.Server.SetMatch(game.Server.Sessions[0].Username!, "ben", TimeSpan.FromMinutes(2));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Your match is ready"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        // The game has to be asking for the match already. Called off any sooner, it would still
        // be an open call, which is another test.
        game.WaitForThreads(static () => MatchmakingProvider.Find().Current is { IsRequesting: true }, HeadlessGame.FrameTime);

        if (isNamed)
        {
            game.Server.CallOff(id);
        }
        else
        {
            // Without an ID the game has to take the message for the match that it is just asking
            // for.
            SessionProvider.Find().DispatchOfflineMessage(new GameDoesNotExist(), sanitize: false);
        }

        waitFor(VtrScenes.Landing);
        game.WaitForThreads(
            () => game.Texts("Prompts").Contains("The match could not begin: This match no longer takes place."), HeadlessGame.FrameTime);
        Assert.False(CommandRegistry.IsRunning<DisplaySynchronousMatchReadyPrompt>());
    }

    /// <summary>Also if they have put it off.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverIsCalledToAMatchThatIsCalledOff_SeesTheCallGo_AndCanPlayOthers(bool putsOff)
    {
        // With 3000 seconds left the match can't begin by itself while the test runs.
        var id = set(seconds: 3000);
        game.WaitForThreads(() => game.All<Button>("later").Any(), HeadlessGame.FrameTime);
        game.Settle();

        if (putsOff)
        {
            game.Input.Click(game.Find<Button>("later"));
        }

        // Putting a call off takes away its prompt but not the call, so the button is grey in both
        // cases.
        Assert.DoesNotContain(game.All<Button>("casual"), static way => way.Interactable);
        game.Server.CallOff((Guid)id);
        game.WaitForThreads(() => !CommandRegistry.IsRunning<DisplaySynchronousMatchReadyPrompt>(), HeadlessGame.FrameTime);
        game.Settle();
        Assert.Empty(game.All<SynchronousMatchPromptBehaviour>());
        Assert.Contains(game.All<Button>("casual"), static way => way.Interactable);
        // The call has to be gone on the server too, not just from the screen.
        Assert.Empty(game.Server.NotificationsOf(game.Server.Sessions[0].Username!));
    }

    /// <summary>They would be taken from it, and lose it.</summary>
    [Theory]
    [InlineData("deck choice", "play")]
    [InlineData("friend", "play")]
    [InlineData("puzzles", "solve")]
    public void WhoeverIsCalledToAMatch_GetsIntoNoOther_AndReadsWhy(string place, string button)
    {
        go(place);
        var play = game.Find<Button>(button);
        // The button has to work at first, so that it can only be the call that turns it grey.
        Assert.True(play.Interactable);
        callAndPutOff();
        Assert.False(play.Interactable);
        game.Input.MoveMouse(game.Input.PointOf(play));
        game.RunUntil(() => game.Texts().Contains("A match is waiting for you."));
    }

    /// <summary>What begins by itself has no button that could be grey.</summary>
    [Fact]
    public void WhoeverIsLedOnToAnotherMatch_WhileTheyAreCalled_ComesHome_AndReadsWhy()
    {
        // Any scene other than Landing would do. It lets the test see that the player is brought
        // home.
        go("story");
        callAndPutOff();
        CommandUtil.Execute(new PlaySoloDemoGame(loadMatchQueue: false));
        game.WaitForThreads(() => game.Texts("Prompts").Contains(refusal), HeadlessGame.FrameTime);
        Assert.Equal(VtrScenes.Landing, VtrScenesUtil.GetCurrentVtrScene());
    }

    /// <summary>Why another match couldn't begin keeps nobody from this one.</summary>
    [Fact]
    public void WhoeverIsReady_WhileTheyReadThatAMatchWaits_GetsIntoItAtOnce()
    {
        go("deck choice");
        var id = callAndPutOff();

        // They had chosen a deck the moment before.
        game.All<FinishSelection>().Single().Finish(clearSelection: false);
        // The call had been put off, so its prompt was closed. It shows again along with the
        // refusal, and both have to be there before Return is pressed.
        game.WaitForThreads(() => game.Texts("Prompts").Contains(refusal) && game.All<Button>("later").Any(), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.Settle();
        // The match they had chosen a deck for must be given up, else it could still begin beside
        // the one they accept.
        Assert.False(CommandRegistry.IsRunning<PlayVersusGame>());
        expect(id);
        game.Settle();
        Assert.DoesNotContain(refusal, game.Texts("Prompts"));
    }

    /// <summary>Nobody would lead them on from where they chose or built a deck.</summary>
    [Theory]
    [InlineData("deck editor")]
    [InlineData("deck choice")]
    public void WhoeverIsCalledToAMatchThatDoesNotBegin_ComesHome(string place)
    {
        go(place);
        // Game commands that still run, such as the one behind the deck choice, give way first.
        // That leaves the call below to bring the player home on its own.
        Array.ForEach([.. CommandRegistry.GetRunningCommands().OfType<PlayGameCommand>()], static other => other.GiveWay());
        // The server has set no match with this ID, so it can't begin.
        var call = new PlayMatchGameCommand(new GameID(Guid.NewGuid()), forcedStart: false);
        CommandUtil.Execute(call);
        game.WaitForThreads(() => call.Completed, HeadlessGame.FrameTime);
        Assert.Equal(VtrScenes.Landing, VtrScenesUtil.GetCurrentVtrScene());
    }

    [Fact]
    public void WhoeverChoosesADeckForTheMatch_IsNotCalledToIt()
    {
        var (tournament, player, id) = (new TournamentID(Guid.NewGuid()), new TournamentEntryID(Guid.NewGuid()), new GameID(Guid.NewGuid()));
        // The player is choosing a deck for the very match that the server calls them to below, so
        // the call has nothing new to tell them.
        CommandUtil.Execute(new PlaySynchronousTournamentGame(
            tournament, player, id, forcedStart: false, DeckConstants.Default.DeckFormatID, allowDeckSelect: true));
        waitFor(VtrScenes.GameDeckSelect);
        callAlso(nameof(TournamentV2MatchReady), id);
        // Waits until the call has arrived. Without this the check for no prompts would also pass
        // because the message was still on its way.
        game.WaitForThreads(CommandRegistry.IsRunning<DisplaySynchronousMatchReadyPrompt>);
        game.Settle();
        Assert.Empty(game.All<SynchronousMatchPromptBehaviour>());
    }

    /// <summary>
    /// The places differ in what has to be left: an open screen, a running search, a match on the
    /// board, or a prompt that lies over everything.
    /// </summary>
    [Theory]
    [InlineData("home")]
    [InlineData("deck editor")]
    [InlineData("deck choice")]
    [InlineData("queue")]
    [InlineData("match")]
    [InlineData("refusal")]
    [InlineData("options")]
    public void WhoeverIsNotReady_IsLedIntoTheMatch_FromEverywhere(string place)
    {
        go(place);
        var id = set(seconds: 0);
        expect(id);
        // The queue is held back while the player is led into a match. Were it not released, the
        // board would hear nothing more from the server.
        game.WaitForThreads(static () => !SessionProvider.Find().QueueSuspended);
        Assert.False(CommandRegistry.IsRunning<PlayGameCommand>());
    }

    /// <param name="between">Frames until the other one begins.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(100)]
    public void WhoeverIsLedIntoTwoMatchesAtOnce_PlaysTheLast(int between)
    {
        set(seconds: 0);
        game.RunFrames(between);
        // The inner set runs first, so this expects the second match. The first may by then be
        // asked for, on its way or on the board, and has to make room in each case.
        expect(set(seconds: 0));
        game.Settle();
        Assert.False(CommandRegistry.IsRunning<PlayGameCommand>());
    }

    /// <summary>The server is heard meanwhile, since that screen may wait for it. What it tells of a match then reaches no board.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhoeverIsLedIntoMatches_WhileAScreenTakesLong_PlaysTheLast(int matches)
    {
        // This transition stays open until ConfirmTransition is called, and so plays the screen
        // that takes long.
        var other = new AdditiveSceneTransition(VtrScenes.Puzzles);
        CommandUtil.Execute(other);
        GameID? id = null;

        for (var left = matches; left > 0; left--)
        {
            id = set(seconds: 0);
            // The game has to have taken up each match before the next is set. With two, the
            // second replaces the first while neither can reach the board, and id ends as the
            // second.
            game.WaitForThreads(() => MatchmakingProvider.Find().Current?.GameID == id, HeadlessGame.FrameTime);
        }

        other.ConfirmTransition();
        expect(id!);
    }

    /// <summary>What their last match has brought may still wait for them.</summary>
    [Fact]
    public void WhoeverIsLedToAMatchThatNeverBegins_ComesHome_AndReadsIt()
    {
        // The reward has to be there before the player is led away, since the end of the test
        // checks that it still waits.
        reward();
        // The server knows no match with this ID, so the player gets as far as the queue and then
        // has to be brought back.
        SessionProvider.Find().DispatchOfflineMessage(new MatchGameForceStarting { GameID = new GameID(Guid.NewGuid()) }, sanitize: false);
        waitFor(VtrScenes.MatchQueue);
        waitFor(VtrScenes.Landing);
        game.RunUntil(() => game.Texts("Prompts").Any(static text => text.StartsWith("The match could not begin", default)));
        game.Settle();
        // Return closes the message. The rewards come after it, so neither may hide the other.
        game.Input.Press(Key.Return);
        waitFor(VtrScenes.Rewards);
    }

    /// <summary>Their opponent gives up just then, or the server fails. Nobody can go back from there by themselves.</summary>
    [Fact]
    public void WhoeverIsLedToAMatchThatIsCalledOff_ComesHomeAtOnce()
    {
        var id = new GameID(Guid.NewGuid());
        SessionProvider.Find().DispatchOfflineMessage(new MatchGameForceStarting { GameID = id }, sanitize: false);
        // The request has to be running before the match is called off, or there would be nothing
        // yet to break off.
        game.WaitForThreads(CommandRegistry.IsRunning<RequestlessMatchRequest>, HeadlessGame.FrameTime);
        SessionProvider.Find().DispatchOfflineMessage(new GameDoesNotExist { GameID = id }, sanitize: false);
        game.RunUntil(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing);
    }

    /// <summary>On the way into the match nobody would read them, and they would count as read.</summary>
    [Fact]
    public void WhoeverIsLedOnBeforeTheirNewQuestsAreThere_SeesThemTheNextTime()
    {
        var (session, quests) = (SessionProvider.Find(), VantrelDailyQuests.Find());

        // Nobody waits long for quests, so the match has to be there by then.
        session.SuspendQueue();
        var id = set(seconds: 0);
        // The server has set the match and said what it had to say, but the game hasn't heard it.
        // So the match can reach the game right after the greeting below has begun.
        Patience.WaitFor(() => game.Server.MatchOf(game.Server.Sessions[0].Username!)?.Game == (Guid)id);
        Patience.WaitFor(() => !game.Server.IsAboutToAnswer());
        (quests.DisplayQuests, quests.AwaitingUpdatedQuestData) = (true, true);
        // The greeting starts while the quests are still awaited, and the match comes in between.
        Homecoming.Find().Greet();
        session.ResumeQueue();
        expect(id);
        // Still set, so the quests are yet to be shown. Had the greeting used it up on the way,
        // the player would never have seen them.
        Assert.True(quests.DisplayQuests);
    }

    /// <summary>Both show cards, each its own.</summary>
    [Fact]
    public void BoardThatComesWhileTheQuestsAreOpen_ShowsItsCards()
    {
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new CurrentQuestsPrompt(), VantrelPromptDisplayData.UntilRead));
        game.Settle();
        expect(set(seconds: 0));
        // One card belongs to the open quests and must still be alone in the prompts, while the
        // board has drawn cards of its own.
        Assert.Single(game.All<ArchetypeRequester>("Prompts"));
        Assert.NotEmpty(Finder.FindOrThrow<RendererManager>().GetCards(int.MaxValue));
    }

    /// <summary>The match before may be asked for again, or be there already.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void WhoeverTriesAgain_IsLedIntoTheMatchThatBegins(int frames)
    {
        lose(GameModes.Story);
        // After a lost story match this asks for the same match again.
        Finder.FindOrThrow<CurrentMatch>().GoOn();
        game.RunFrames(frames);
        expect(set(seconds: 0));
        // A second attempt that was merely slow would show within these frames and push the new
        // match aside.
        game.RunFrames(60);
        Assert.False(CommandRegistry.IsRunning<PlayGameCommand>());
    }

    /// <summary>There nothing may ask them. The line about the match that they leave stands only as long as there is one.</summary>
    [Fact]
    public void WhoeverLooksAtWhatAMatchHasBrought_SeesThatAnotherOneWaits()
    {
        const string ends = "This match ends at 0:00.";
        go("match");
        set(seconds: 300);
        game.WaitForThreads(() => game.Texts("Prompts").Contains(ends), HeadlessGame.FrameTime);
        // The reward comes while the match is still played, so that going on from its result leads
        // to the rewards and not home.
        reward();
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        Assert.DoesNotContain(ends, game.Texts("Prompts"));
        Finder.FindOrThrow<CurrentMatch>().GoOn();
        waitFor(VtrScenes.Rewards);
        // In place of a prompt there is a line that counts down, so only its beginning can be
        // compared.
        Assert.Contains(game.Texts(), static text => text.StartsWith("Begins by itself in ", default));
    }

    [Fact]
    public void CallOverAMatchThatHasEnded_KeepsNobodyThere()
    {
        go("match");
        set(seconds: 300);
        game.WaitForThreads(() => game.All<SynchronousMatchPromptBehaviour>().Any(), HeadlessGame.FrameTime);
        CommandUtil.Execute(new ResignGameCommand());
        // Return is pressed at each check, since a single press might come before the result can
        // take it or go to the call instead. It is enough that the board is left, wherever that
        // leads.
        game.WaitForThreads(
            () =>
            {
                game.Input.Press(Key.Return);
                return VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat;
            },
            HeadlessGame.FrameTime);
    }

    /// <summary>Whoever is being guided tries again at once after a defeat. Behind the curtain, on the way there, they would be led to two places.</summary>
    [Fact]
    public void WhoeverTriesAgainWhileTheyAreCalled_ComesHome_AndIsCalledThere()
    {
        loseWhileCalled(GameModes.Story);
        Finder.FindOrThrow<CurrentMatch>().GoOn();
        game.WaitForThreads(
            () =>
            {
                // This is looked at during each check and not just at the end, because a call
                // behind the curtain could be gone again by the time they are home.
                var isCalled = game.All<SynchronousMatchPromptBehaviour>("Application").Any();
                Assert.False(VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Curtain && isCalled);
                // All three have to hold at once: they are home, they are called, and they can
                // read why the next try didn't begin.
                return VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && isCalled && game.Texts("Prompts").Contains(refusal);
            },
            HeadlessGame.FrameTime);
    }

    /// <summary>The way out of the old match has begun by then, and would lead them elsewhere.</summary>
    /// <param name="mode">Decides where that leads.</param>
    /// <param name="frames">Between the two presses.</param>
    [Theory]
    [InlineData(GameModes.Story, 0)]
    [InlineData(GameModes.Story, 2)]
    [InlineData(GameModes.Casual, 0)]
    [InlineData(GameModes.Demo, 2)]
    public void WhoeverIsReady_AfterTheyHavePressedTheResultAway_ComesIntoTheMatch(GameModes mode, int frames)
    {
        var id = loseWhileCalled(mode);
        // The prompt is kept from before, since it may be taken away once the way out has begun.
        // The press below then still reaches it.
        var call = game.All<SynchronousMatchPromptBehaviour>().Single();
        Finder.FindOrThrow<CurrentMatch>().GoOn();
        game.RunFrames(frames);
        // Does what the button does, without needing to hit it while the screens change.
        call.Event_QueueForMatch();
        expect(id);
        // The old way out would have led elsewhere by now if it had not been stopped.
        game.RunFrames(60);
        Assert.False(CommandRegistry.IsRunning<PlayGameCommand>());
    }

    /// <summary>They are told before. Arrows lead to nothing at the edge of the board.</summary>
    [Fact]
    public void WhoeverIsReady_GivesUpTheMatchThatTheyPlay_AlsoWithoutAMouse()
    {
        go("match");
        var id = set(seconds: 300);
        game.WaitForThreads(() => game.All<SynchronousMatchPromptBehaviour>().Any(), HeadlessGame.FrameTime);
        game.RunFrames(20);
        // The arrow has nowhere to go on the board and so leads to the call. F3 accepts it there,
        // but they are first asked about the match that they would lose.
        game.Input.Press(Key.UpArrow);
        game.Input.Press(Key.F3);
        game.Settle();
        Assert.Contains("You give up this match.", game.Texts("Prompts"));
        game.Input.Click(game.All<Text>("Prompts").Single(static text => text.Value == "Give up"));
        expect(id);
    }

    /// <summary>"Play on" can be read as what they have just chosen.</summary>
    [Fact]
    public void WhoeverWouldGo_ButKeepsTheirMatch_IsCalledOnceMore()
    {
        go("match");
        var id = set(seconds: 300);
        choose("Play now");
        choose("Play on");
        // After "Play on" the call must be shown again with its first question. Accepting it once
        // more has to lead to the same warning, and "Give up" then into the match.
        choose("Play now");
        choose("Give up");
        expect(id);

        void choose(string answer)
        {
            game.WaitForThreads(() => game.All<Text>("Prompts").Any(isIt), HeadlessGame.FrameTime, what: answer);
            // The text can be there before the prompt takes clicks, so some frames pass first.
            game.RunFrames(60);
            game.Input.Click(game.All<Text>("Prompts").Single(isIt));

            // Only the end is compared, so a text may have something before the answer. Single
            // above still fails if two texts end alike.
            bool isIt(Text text) => text.Value.EndsWith(answer, StringComparison.Ordinal);
        }
    }

    /// <summary>
    /// The counterpart to giving up: the arrow leads to the call in the same way, and F8 puts it
    /// off. No match has to be left for that.
    /// </summary>
    [Fact]
    public void WhoeverWouldRatherPlayOn_SaysSo_AlsoWithoutAMouse()
    {
        go("match");
        set(seconds: 300);
        game.WaitForThreads(() => game.All<SynchronousMatchPromptBehaviour>().Any(), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.UpArrow);
        game.Input.Press(Key.F8);
        game.WaitForThreads(() => !game.All<SynchronousMatchPromptBehaviour>().Any(), HeadlessGame.FrameTime);
    }

    /// <summary>The player does nothing about it.</summary>
    /// <param name="secondsLeft">Until the match begins by itself. Without any, the line is cut while it begins.</param>
    [Theory]
    [InlineData(5)]
    [InlineData(0)]
    public void TheMatchBegins_EvenIfTheLineIsCutMeanwhile(int secondsLeft)
    {
        var id = set(secondsLeft);

        // With 5 seconds the line is cut while the call is open. With 0 there is no call to wait
        // for, and the cut falls into the beginning of the match.
        if (secondsLeft > 0)
        {
            game.WaitForThreads(() => game.Texts("Prompts").Contains("Your match is ready"), HeadlessGame.FrameTime);
        }

        // The game has to come back to the server and find the match without any help from the
        // player.
        game.Server.Sessions[0].Cut();
        expect(id);
    }

    /// <summary>All of it may be told at once, and the player still sees how it ended.</summary>
    /// <param name="begins">Whether the match begins by itself. Otherwise the player comes back to it.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MatchThatEndsBeforeItsBoardIsReady_IsSeenToItsEnd(bool begins)
    {
        var (session, player) = (SessionProvider.Find(), game.Server.Sessions[0].Username!);
        var id = begins ? set(seconds: 0) : new GameID(game.Server.BeginMatch(player, "7 kindling high-water"));

        if (!begins)
        {
            CommandUtil.Execute(new PlayReconnectGame(id));
        }

        // The game has to be on its way into the match before the queue is held, or it would never
        // hear that there is one.
        game.WaitForThreads(() => MatchmakingProvider.Find().Current is not null, HeadlessGame.FrameTime);
        session.SuspendQueue();
        // DescribeMatch throws as long as the match isn't there, so it is asked until it no longer
        // does. Giving up any sooner would have no match to end.
        Patience.WaitFor(() => Record.Exception(() => game.Server.DescribeMatch(player)) is null);
        // The server ends the match while the game hears nothing. Its beginning and its end then
        // wait in the queue together, and the board gets both in one go.
        session.Write(new ResignGame(id, 1));
        Patience.WaitFor(() => !game.Server.IsAboutToAnswer());

        // Whoever leads the player into a match hears the server again only once the board listens.
        if (!begins)
        {
            session.ResumeQueue();
        }

        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        Assert.Contains("Defeat", game.Texts());
    }

    [Fact]
    public void WhoeverSignsOut_IsCalledAgain_WhenTheyComeBack()
    {
        var id = set(seconds: 300);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Your match is ready"), HeadlessGame.FrameTime);
        // With the password saved, the game signs in again by itself. The test does nothing on the
        // login screen and waits for Landing.
        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
        game.WaitForThreads(
            () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && game.Texts("Prompts").Contains("Your match is ready"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        expect(id);
    }

    /// <summary>
    /// The call is made after the notifications are loaded but before the player is home, when it
    /// could be found once by loading and once by listening.
    /// </summary>
    [Fact]
    public void WhoeverIsCalledWhileTheySignIn_IsCalledOnce()
    {
        // The name is taken before signing out, since there may be no session to read it from
        // afterwards. That is also why set isn't used here.
        var name = game.Server.Sessions[0].Username!;
        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
        game.WaitForThreads(static () => Notifications.Find().Initialized, HeadlessGame.FrameTime);
        game.Server.SetMatch(name, other: null, TimeSpan.FromMinutes(50));
        waitFor(VtrScenes.Landing);
        game.WaitForThreads(() => game.All<Button>("later").Any(), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("later"));
        // A second call would show up in these frames, after the first has been put off. The
        // command must go on all the same, since the match still waits.
        game.RunFrames(60);
        Assert.Empty(game.All<SynchronousMatchPromptBehaviour>());
        Assert.True(CommandRegistry.IsRunning<DisplaySynchronousMatchReadyPrompt>());
    }

    /// <summary>The server says it only once.</summary>
    [Theory]
    [InlineData("home")]
    [InlineData("match")]
    public void WhoeverHasNobodyToPlay_ReadsItAtOnce_UnlessTheyAreJustLeavingAScreen(string place)
    {
        go(place);

        // From home the player is already on the way to another screen when the message comes, so
        // it has to wait for that screen. In the match it shows over the board.
        if (place == "home")
        {
            CommandUtil.Execute(new SceneTransition(VtrScenes.Collection));
        }

        SessionProvider.Find().DispatchOfflineMessage(new TournamentV2RoundStartedWithBye { TournamentID = new(Guid.NewGuid()) }, sanitize: false);
        waitFor(place == "home" ? VtrScenes.Collection : VtrScenes.Playmat);
        Assert.Contains("You are through to the next match.", game.Texts("Prompts"));
    }

    /// <summary>The packs of a live draft go round without them meanwhile. Whoever would rather play is reminded of it, but not kept from that.</summary>
    [Theory]
    [InlineData("deck choice")]
    [InlineData("queue")]
    public void WhoeverLooksForAMatch_IsCalledToTheTable_AndCanPlayAllTheSame(string place)
    {
        go(place);
        callToTable();
        // The call ends the search that was going on, or the deck choice for it. Nothing may still
        // be looking for a match.
        Assert.Null(MatchmakingProvider.Find().Current);
        game.Settle();

        // Beside it there is nothing to press.
        game.Input.Click(20, 20);
        game.Settle();
        Assert.Contains("Pick your cards", game.Texts("Prompts"));
        game.Input.Click(game.Find<Button>("later"));
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => MatchmakingProvider.Find().Current is { Status: Statuses.Waiting }, HeadlessGame.FrameTime);
        game.Settle();
        // Checked again after the screen has settled: the call was put off and must not end the
        // new search as it ended the first.
        Assert.Equal(Statuses.Waiting, MatchmakingProvider.Find().Current?.Status);
    }

    [Fact]
    public void WhoeverLeavesTheirMatchForTheTable_CanBeChallengedAgain()
    {
        go("match");
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        // Waits for InGame first. Otherwise the Online at the end could be left from before the
        // match.
        game.WaitForThreads(() => friends.Self!.CurrentStatus == Presence.InGame);
        callToTable();
        game.RunFrames(20);
        game.Input.Click(game.All<Text>("Prompts").Single(static text => text.Value == "Pick your cards"));
        game.Input.Click(game.All<Text>("Prompts").Single(static text => text.Value == "Give up"));
        game.WaitForThreads(() => friends.Self!.CurrentStatus == Presence.Online, HeadlessGame.FrameTime);
    }

    private void reward()
    {
        game.Server.Notify(game.Server.Sessions[0].Username!, "VantrelGenericRewards", """
            {"rewardName":{"id":""},"rewardDescription":{"id":""},"rewards":[{"name":"VantrelCurrencyReward","rewardCurrency":400390,"rewardAmount":50}]}
            """);
        // Returns only when the game holds the reward, so that callers can end a match right away
        // and count on it.
        game.WaitForThreads(static () => AvailableRewards.Get().Count > 0);
    }

    /// <summary>The others of a tournament begin to pick their cards.</summary>
    private void callToTable()
    {
        // Two messages make the call, and their order matters: the status makes the tournament and
        // the player's entry known, then the draft state says that this entry is picking. Both
        // carry the same run, which ties them together. The round ends in an hour, so it isn't
        // over while the test runs.
        var (session, tournament, run, now) = (SessionProvider.Find(), new TournamentID(
            Guid.NewGuid()), new TournamentEntryID(Guid.NewGuid()), VantrelTournamentTimeUtil.Now);
        TournamentV2RoundData round = new() { RoundID = new(Guid.NewGuid()), RoundFormat = TournamentV2RoundFormats.SynchronousDraft, RoundEndTime = now
            + TimeSpan.FromHours(1) };
        session.DispatchOfflineMessage(
            new TournamentV2Status
            {
                Definitions = [new() { TournamentID = tournament, RoundData = [round] }],
                Entries = [new() { PlayerID = run, TournamentID = tournament, Active = true }],
            }, sanitize: false);
        session.DispatchOfflineMessage(
            new DraftStateUpdated
            {
                InstanceID = new(Guid.NewGuid()),
                State = new VantrelTournamentUserDraftState { DraftMode = DraftModes.VantrelTournamentDraft, EntryID = run, CurrentSubState = new Picking() },
            },
            sanitize: false);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Pick your cards"), HeadlessGame.FrameTime);
    }

    /// <summary>
    /// Brings the player to a place by its name and returns when the screen has settled. "home" has
    /// no case of its own: the game starts on Landing, so nothing has to be done. A misspelt name
    /// would therefore count as home too.
    /// </summary>
    private void go(string place)
    {
        switch (place)
        {
            case "deck editor":
                CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), "")));
                waitFor(VtrScenes.DeckBuilder);
                break;

            case "deck choice" or "queue":
                CommandUtil.Execute(new PlayVersusGame(GameModes.Casual, DeckConstants.Default.DeckFormatID));
                waitFor(VtrScenes.GameDeckSelect);

                // The queue is reached through the deck choice: Return accepts the deck, and the
                // search has begun once its status is Waiting.
                if (place == "queue")
                {
                    game.Input.Press(Key.Return);
                    game.WaitForThreads(static () => MatchmakingProvider.Find().Current is { Status: Statuses.Waiting }, HeadlessGame.FrameTime);
                }

                break;

            case "friend":
                var friends = Finder.FindOrThrow<IVantrelSocialProvider>();
                // Friends become available some time after signing in, and First would throw if
                // there were none yet.
                game.WaitForThreads(() => friends.Friends.Any(static friend => friend.AvailableForChallenge));
                friends.ChallengeFriend(friends.Friends.First(static friend => friend.AvailableForChallenge));
                waitFor(VtrScenes.GameDeckSelect);
                break;

            case "puzzles":
                CommandUtil.Execute(new SceneTransition(VtrScenes.Puzzles));
                waitFor(VtrScenes.Puzzles);
                game.WaitForThreads(() => game.All<PuzzleCategoryButton>().Any());
                // The button that starts a puzzle belongs to a category, so one has to be opened
                // first.
                game.All<PuzzleCategoryButton>().First().SelectCategory();
                break;

            case "story":
                CommandUtil.Execute(new SceneTransition(VtrScenes.Cinematic));
                waitFor(VtrScenes.Cinematic);
                break;

            case "match":
                CommandUtil.Execute(new PlaySoloDemoGame());

                // Else its first question may come just as they press something else, which then counts as a mistake.
                game.WaitForThreads(() => game.All<Button>("Keep").Any(static keep => keep.IsInteractable()), HeadlessGame.FrameTime);
                break;

            // A match goes on without them, and they read why there is no other one.
            case "refusal":
                go("match");
                CommandUtil.Execute(new PlayMatchGameCommand(new GameID(Guid.NewGuid()), forcedStart: false));
                game.WaitForThreads(() => game.Texts("Prompts").Contains(refusal), HeadlessGame.FrameTime);
                break;

            case "options":
                CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt(["MainOptions"])));
                break;
        }

        game.Settle();
    }

    /// <summary>
    /// Ends a lesson at its first offer, since Advance is all it takes to bring up the result. The
    /// result is left open, so callers decide when to go on from it.
    /// </summary>
    private void lose(GameModes mode)
    {
        CommandUtil.Execute(new PlayLesson(mode));
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        Selection.Get().CurrentOffer!.Advance();
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
    }

    /// <summary>
    /// The match is over before the next one is set, so the call lies over the open result. Callers
    /// get the ID of the new match, not of the lost one.
    /// </summary>
    private GameID loseWhileCalled(GameModes mode)
    {
        lose(mode);
        var id = set(seconds: 3000);
        game.WaitForThreads(() => game.All<SynchronousMatchPromptBehaviour>().Any(), HeadlessGame.FrameTime);
        game.Settle();
        return id;
    }

    /// <summary>
    /// Leaves a call that still stands but has no open prompt. The match is 3000 seconds away, so
    /// what follows isn't cut short by its beginning.
    /// </summary>
    private GameID callAndPutOff()
    {
        var id = set(seconds: 3000);
        game.WaitForThreads(() => game.All<Button>("later").Any(), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("later"));
        game.Settle();
        return id;
    }

    /// <summary>Not every server takes care that nobody is expected for two matches at the same time.</summary>
    private void callAlso(string call, GameID id) => game.Server.Notify(game.Server.Sessions[0].Username!, call, $$"""
        {"GameID": "{{id}}", "ForceStartAt": {{SessionProvider.Find().ServerTimeNow.AddHours(1).Timestamp}}}
        """);

    /// <summary>
    /// The seconds run until the match begins by itself. With 0 the player is led in without being
    /// asked; with 300 or 3000 there is time to act on the call. The player is read from the first
    /// session, so they have to be signed in.
    /// </summary>
    private GameID set(int seconds) => new(game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, TimeSpan.FromSeconds(seconds)));

    /// <summary>
    /// Waits until the match can really be played: it has a state, it is the one with this ID, the
    /// board is the current scene, and the player has a first offer. Each of these can hold before
    /// the others, and the ID keeps an older match that is still open from passing for the new one.
    /// </summary>
    private void expect(GameID id) => game.WaitForThreads(
        () => Finder.FindOrThrow<CurrentMatch>() is { GameState: not null } match && match.GameID == id
            && VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat && Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null,
        HeadlessGame.FrameTime,
        what: "the match");

    /// <summary>
    /// Settles after the scene has changed, so that callers can press or read something at once.
    /// </summary>
    private void waitFor(VtrScenes scene)
    {
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, HeadlessGame.FrameTime, what: $"{scene}");
        game.Settle();
    }

    /// <summary>
    /// Starts the same small match under any mode. Where the player is led after the result depends
    /// on the mode, so tests can choose that way without another match.
    /// </summary>
    private sealed class PlayLesson(GameModes mode) : PlayGameCommand
    {
        protected override GameModes GameMode => mode;

        /// <summary>
        /// The selection is ignored, as this match needs no deck from the player.
        /// </summary>
        protected override IFailable getMatchRequest(SelectDeck? selection) =>
            new RequestSinglePlayerMatchCommand(new SolitaireID(LocalServer.SolitaireOf("match-lamp-two")), GameMode);
    }
}
