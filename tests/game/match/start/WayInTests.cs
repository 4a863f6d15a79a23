/*
 * Takes a signed-in player from a screen into a match and out again, against a local server. A
 * test executes a command, waits until a scene, a text or an offer appears, and goes on with
 * buttons, keys or further commands. Faults of the server are switched on through the Misbehaviour
 * of its session. An offer in Selection is the usual sign that a match can be played, and
 * listScenes shows whether earlier screens are gone. The nested commands are ways into a match
 * with a fixed mode, deck or series of refusals.
 */
using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.end;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.matchmaking;
using vantrel.navigation;
using vantrel.prompts.behaviours;
using vantrel.server;
using vantrel.social;
using vrk.core.decks;
using vrk.core.errors;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;
using vrk.core.sound;
using vrk.engine.ui;

namespace vantrel.match.tests.start;

/// <summary>From a screen into a match, against the local server.</summary>
public sealed class WayInTests : IDisposable
{
    /// <summary>
    /// Not readonly, since one test replaces it with a player who signs in during a match. Dispose
    /// then ends whichever game is current.
    /// </summary>
    private SignedInGame game = new("returning-player", nameof(VtrScenes.Landing), server: new() { OpponentPatience = TimeSpan.FromMinutes(5) });

    public void Dispose() => game.Dispose();

    [Fact]
    public void MatchWithoutDeck_LeadsOverTheQueueToTheFirstQuestion()
    {
        CommandUtil.Execute(new PlaySoloDemoGame());
        game.WaitForThreads(() => game.Texts().Contains("Starting the match…"), HeadlessGame.FrameTime);
        waitFor(VtrScenes.Playmat);
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        Assert.True(AnimationMatchData.Find().Initialized);
        // The home screen and the queue have to be unloaded by now, not merely hidden.
        Assert.Equal(["Playmat", "PlaymatListeners"], listScenes());
        var sound = Finder.FindOrThrow<BackgroundAudio>();
        Assert.Equal("PlaymatGeneralMusic", sound.GetTrackForChannel(sound.GetChannels().First(static channel => channel.Name == "Music"))?.Name);
    }

    /// <summary>However quick the server is.</summary>
    [Fact]
    public void BoardThatKnowsNoMatch_CannotBeSeenThroughTheQueue()
    {
        CommandUtil.Execute(new PlayMidway(GameModes.Demo));
        // Waits until the board is among the loaded scenes, which can be before it becomes the
        // current one. At that moment the queue has to have finished appearing, since it covers
        // the board.
        game.WaitForThreads(() => game.Engine.Scenes.All.ToArray().Any(static scene => scene.Name == nameof(VtrScenes.Playmat)), HeadlessGame.FrameTime);
        Assert.False(game.Find<MatchQueueScene>().IsAppearing);
    }

    /// <summary>The player stays on their own screen until the match is there, and if there is none.</summary>
    [Fact]
    public void MatchCanBeginWithoutTheQueue()
    {
        var matchmaking = MatchmakingProvider.Find();
        // A request that already waits in the queue is what makes the next one fail.
        matchmaking.RequestMatch(new RequestQueueMatch(Decks.Find().All.Values.First().ToSerializableDeck(), nameof(QueueName.VantrelOneVsOne)));
        game.WaitForThreads(() => matchmaking.Current is { Status: Statuses.Waiting });
        var command = new PlaySoloDemoGame(loadMatchQueue: false);
        CommandUtil.Execute(command);
        game.WaitForThreads(() => game.Texts().Contains("The match could not begin: You are waiting for another match."), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("GreenButton"));
        // The command ends only after the player has closed the message, and they are still on
        // their own screen.
        game.WaitForThreads(() => command.Completed, HeadlessGame.FrameTime);
        Assert.Equal(["Landing"], listScenes());

        matchmaking.TryCancelRequest();
        // The old request has to be gone first, or the second attempt would be refused like the
        // first.
        game.WaitForThreads(() => matchmaking.Current is null);
        CommandUtil.Execute(new PlaySoloDemoGame(loadMatchQueue: false));
        waitFor(VtrScenes.Playmat);
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        Assert.Equal(["Playmat", "PlaymatListeners"], listScenes());
    }

    [Fact]
    public void WhoeverGoesBack_CanWaitAgain()
    {
        // The second round shows that going back leaves no request behind that would stand in the
        // way of a new one.
        for (var time = 0; time < 2; time++)
        {
            var command = new PlayWithFirstDeck();
            CommandUtil.Execute(command);
            game.WaitForThreads(() => MatchmakingProvider.Find().Current is { Status: Statuses.Waiting }, HeadlessGame.FrameTime);
            game.RunFrames(35);
            game.Input.Click(game.Find<Button>("cancel"));
            waitFor(VtrScenes.Landing);
            // The home screen can be there before the command is done, and the next round should
            // meet neither the old command nor its scenes.
            game.WaitForThreads(() => command.Completed, HeadlessGame.FrameTime);
            Assert.Equal(["Landing"], listScenes());
        }
    }

    /// <summary>After the result the player chooses the deck for the next match.</summary>
    [Fact]
    public void WhoeverGivesUp_ReadsTheResult_AndCanPlayAgain()
    {
        CommandUtil.Execute(new PlayMidway(GameModes.Expedition));
        // No scene has been waited for, so there may be no Selection yet. TryFind lets the
        // condition be asked until there is one.
        game.WaitForThreads(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        CommandUtil.Execute(new ResignGameCommand());
        // Asked without a frame in between: the offer is withdrawn with the resignation itself and
        // doesn't wait for the server.
        Assert.Null(Selection.Get().CurrentOffer);
        Assert.True(QuitGameMutex.QuitInitiated);
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        Assert.DoesNotContain("Keep these cards", game.Texts());
        // The match and its request are over while the player still reads the result, so nothing
        // holds up the next one.
        Assert.False(Finder.FindOrThrow<CurrentMatch>().InMatch);
        Assert.Null(MatchmakingProvider.Find().Current);
        game.Settle();
        game.Input.Press(Key.Return);
        waitFor(VtrScenes.GameDeckSelect);
        Assert.Equal(["GameDeckSelect"], listScenes());
        // The mode of the match that was given up decides which decks are offered next.
        Assert.Equal("Expedition", game.Find<GameDeckSelector>().DeckFormatData.DeckFlavor);
    }

    /// <summary>Whoever signs in while a match of theirs goes on finds themselves in it, as it stands.</summary>
    [Fact]
    public void MatchThatWentOn_IsJoinedAgain()
    {
        // The player signed in by the field initializer isn't wanted here. That game is ended
        // before another takes its place.
        game.Dispose();
        game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        // What the server has told is compared with what is shown, so the board has to have caught
        // up with a match that was already under way.
        var actual = MatchQueues.Find().GetSelectionTimeline!;
        Assert.Equal(actual.ActivePlayer, AnimationMatchData.Find().ActivePlayer.Value);
        Assert.Equal(actual.Entities!.Player1.Field!.Children.Count, AnimationMatchData.Find().Entities!.Player1.Field!.Children.Count);
    }

    /// <summary>They aren't held, and the next time they want to play they get there.</summary>
    [Fact]
    public void MatchThatSaysNothing_IsLeft_AndJoinedLater()
    {
        var session = Assert.Single(game.Server.Sessions);
        // The match is begun on the server alone. The player's game learns of it only through the
        // command below.
        var id = new GameID(game.Server.BeginMatch(session.Username!, "7 kindling high-water"));
        // From here on the server doesn't hear the request to reconnect, so the player is offered
        // the way home.
        session.Misbehaviour.Deaf = true;
        CommandUtil.Execute(new PlayReconnectGame(id));
        game.WaitForThreads(() => game.Texts().Contains("To the home screen"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("cancel"));
        waitFor(VtrScenes.Landing);
        // Going home isn't giving up: the match has to remain open for the second half of the
        // test.
        Assert.False(Finder.FindOrThrow<CurrentMatch>().Resigned);

        session.Misbehaviour.Stop();
        // This asks for a ranked match with a deck, yet the player has to arrive in the match that
        // still goes on, which the ID proves.
        CommandUtil.Execute(new PlayWithFirstDeck());
        waitFor(VtrScenes.Playmat);
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        var match = Finder.FindOrThrow<CurrentMatch>();
        Assert.Equal(id, match.GameID);

        // The server may also answer twice, once late.
        var first = Selection.Get().CurrentOffer;
        SessionProvider.Find().Write(new ReconnectToGame(id));
        // Waits for an offer other than the first, the sign that the late answer has been taken in
        // and has replaced the state.
        game.WaitForThreads(() => Selection.Get().CurrentOffer is { } second && second != first, HeadlessGame.FrameTime);
        game.RunFrames(30);
        var actual = MatchQueues.Find().GetSelectionTimeline!;
        game.Server.RequireSame(session.Username!, actual);
        // The server agrees with the timeline that selections use, and this one with the shown
        // entities. The button proves that the new offer can still be answered.
        Assert.Equal(MatchDescription.Of(actual.Entities!), MatchDescription.Of(match.AnimationEntities!));
        Assert.True(game.Find<Button>("Keep").Interactable);
    }

    [Fact]
    public void WhoeverComesBackToAMatchThatHasJustEnded_ReadsHow()
    {
        var player = Assert.Single(game.Server.Sessions).Username!;
        var id = new GameID(game.Server.BeginMatch(player, "7 kindling high-water"));
        // The resignation goes straight to the server, without the command that would show a
        // result.
        SessionProvider.Find().Write(new ResignMatch(id));
        // The match has to be over before the way back begins, or the player would simply join it.
        game.WaitForThreads(() => game.Server.MatchOf(player) is null);
        CommandUtil.Execute(new PlayReconnectGame(id));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Your match has ended in the meantime."), HeadlessGame.FrameTime);
        Assert.Contains("Defeat", game.Texts("Prompts"));
        Assert.Equal(VtrScenes.Landing, VtrScenesUtil.GetCurrentVtrScene());
    }

    /// <summary>Their game has stopped, and they hear nothing of the end before they open it again.</summary>
    [Fact]
    public void WhoeverComesBackLongAfterTheirMatch_ReadsHowItEnded()
    {
        var session = Assert.Single(game.Server.Sessions);
        var id = new GameID(game.Server.BeginMatch(session.Username!, "7 kindling high-water"));
        CommandUtil.Execute(new PlayReconnectGame(id));
        waitFor(VtrScenes.Playmat);
        // The server falls silent before the resignation, so this game can't learn that the match
        // is over.
        session.Misbehaviour.Silent = true;
        SessionProvider.Find().Write(new ResignMatch(id));
        game.WaitForThreads(() => game.Server.MatchOf(session.Username!) is null);
        // The same player opens the game again. It is this second game that has to tell them how
        // the match ended.
        using var later = game.Reopen();
        later.WaitForThreads(() => later.Texts("Prompts").Contains("Your match ended while you were away: you lost."), HeadlessGame.FrameTime);
        Assert.Equal(VtrScenes.Landing, VtrScenesUtil.GetCurrentVtrScene());
    }

    /// <summary>What they have pressed just before may take them on once more.</summary>
    [Fact]
    public void WhoeverIsTakenToAnotherScreen_BeforeTheBoardIsMadeReady_ComesIntoTheMatchAllTheSame()
    {
        CommandUtil.Execute(new PlaySoloDemoGame());
        // The second transition is started only once the queue is there and the first has ended,
        // so it really leads away from the queue while the match is being prepared.
        game.WaitForThreads(
            static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.MatchQueue && !Finder.FindOrThrow<TransitionMutex>().Transitioning,
            HeadlessGame.FrameTime);
        CommandUtil.Execute(new SceneTransition(VtrScenes.Puzzles));
        waitFor(VtrScenes.Playmat);
        game.WaitForThreads(static () => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
    }

    /// <summary>After one press the player is where they can play on, whatever they were doing.</summary>
    [Theory]
    [InlineData("the queue", VtrScenes.Landing)]
    [InlineData("the way to the board", VtrScenes.Playmat)]
    [InlineData("the match", VtrScenes.Playmat)]
    [InlineData("the result", VtrScenes.Landing)]
    public void SessionThatIsLost_CostsNoMatch(string moment, VtrScenes next)
    {
        // The moments build on each other: "the way to the board" stops as soon as the player is
        // in the match, "the match" also waits for the first offer, and "the result" gives up
        // after that.
        if (moment == "the queue")
        {
            CommandUtil.Execute(new PlayWithFirstDeck());
            game.WaitForThreads(() => MatchmakingProvider.Find().Current is { Status: Statuses.Waiting }, HeadlessGame.FrameTime);
        }
        else
        {
            CommandUtil.Execute(new PlaySoloDemoGame());
            game.WaitForThreads(() => Finder.FindOrThrow<CurrentMatch>().InMatch, HeadlessGame.FrameTime);
        }

        if (moment is "the match" or "the result")
        {
            game.WaitForThreads(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        }

        if (moment == "the result")
        {
            CommandUtil.Execute(new ResignGameCommand());
            game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        }

        // The line ends with the next word of the server.
        Assert.Single(game.Server.Sessions).Misbehaviour.EndAfter(0, cleanly: true);
        // Switching a feature makes the server say something, and with that the line ends.
        game.Server.SwitchFeature("leagues", open: true);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The connection to the server was lost."), HeadlessGame.FrameTime);
        game.Settle();
        // There has to be exactly one button, so a single press is all that is asked of the
        // player.
        game.Input.Click(Assert.Single(game.All<PromptButtonRenderer>()).GetComponent<Button>()!);
        waitFor(next);

        if (next == VtrScenes.Playmat)
        {
            // Reaching the board isn't enough; the match has to offer something again.
            game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        }
        else
        {
            Assert.Equal(["Landing"], listScenes());
        }
    }

    /// <summary>A server that says nothing of the end would let the player into no other match either.</summary>
    [Fact]
    public void MatchWhoseEndIsNeverTold_EndsWithTheSession()
    {
        game.ExpectsErrors = true;
        CommandUtil.Execute(new PlaySoloDemoGame());
        game.WaitForThreads(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        // Silent before the resignation, so the end of the match is never told.
        Assert.Single(game.Server.Sessions).Misbehaviour.Silent = true;
        CommandUtil.Execute(new ResignGameCommand());
        // After these 270 frames the session still has to stand. Only later is the server given
        // up, and the player has to sign in again.
        game.RunFrames(30 * 9);
        Assert.True(SessionProvider.Find().Initialized);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The server took too long to answer. Please sign in again."), HeadlessGame.FrameTime);
    }

    /// <summary>Against the computer they can't go back by themselves.</summary>
    [Fact]
    public void WhoeverHearsNothingOfTheMatchThatTheyWant_IsLedBack_AndReadsWhy()
    {
        var server = Assert.Single(game.Server.Sessions).Misbehaviour;
        // Deaf before the match is asked for, so no answer can come.
        server.Deaf = true;
        CommandUtil.Execute(new PlaySoloDemoGame());
        game.WaitForThreads(
            () => game.Texts("Prompts").Contains("The match could not begin: The server took too long to answer. Please try again."), HeadlessGame.FrameTime);
        // The player presses nothing to get here. The message stays open over the home screen
        // until the key closes it.
        waitFor(VtrScenes.Landing);
        game.Settle();
        game.Input.Press(Key.Return);

        // With the server answering again the same command has to work, so the failed attempt may
        // leave nothing behind that blocks it.
        server.Stop();
        CommandUtil.Execute(new PlaySoloDemoGame());
        waitFor(VtrScenes.Playmat);
    }

    [Fact]
    public void WhoeverGoesBackFromTheQueue_IsHomeSoon_AlsoIfTheServerNeverSaysSo()
    {
        CommandUtil.Execute(new PlayWithFirstDeck());
        game.WaitForThreads(() => MatchmakingProvider.Find().Current is { Status: Statuses.Waiting }, HeadlessGame.FrameTime);
        game.Settle();
        // The server first has to confirm the wait and then stop hearing, so that only the
        // cancellation is lost.
        game.Server.Sessions[0].Misbehaviour.Deaf = true;
        Finder.FindOrThrow<MatchQueueScene>().Event_CancelQueue();
        waitFor(VtrScenes.Landing);
        game.Settle();
        // The player wanted to leave, so the missing answer is no concern of theirs and isn't
        // reported.
        Assert.Empty(game.Texts("Prompts"));
    }

    /// <summary>Friends come before strangers.</summary>
    [Fact]
    public void WhoeverLooksForAMatch_CanPlayWithAFriendInstead()
    {
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        // Friends become available only after a while, and First below would throw if there were
        // none.
        game.WaitForThreads(() => friends.Friends.Any(static friend => friend.AvailableForChallenge));
        CommandUtil.Execute(new PlayWithFirstDeck());
        game.WaitForThreads(() => MatchmakingProvider.Find().Current is { Status: Statuses.Waiting }, HeadlessGame.FrameTime);
        game.RunFrames(35);
        friends.ChallengeFriend(friends.Friends.First(static friend => friend.AvailableForChallenge));
        waitFor(VtrScenes.GameDeckSelect);
        game.RunFrames(60);
        // The challenge has to take the player out of the queue, or a stranger's match could still
        // come.
        Assert.Null(MatchmakingProvider.Find().Current);
        game.Input.Press(Key.Return);
        waitFor(VtrScenes.Playmat);
    }

    /// <summary>Who can't play yet waits without leaving the queue, and can go back only then.</summary>
    [Fact]
    public void WayThatIsRefused_CanTryAgainByItself()
    {
        var command = new PlayAfterRefusals();
        CommandUtil.Execute(command);
        waitFor(VtrScenes.MatchQueue);
        waitFor(VtrScenes.Playmat);
        // One entry for each attempt. Nothing has been refused before the first, so it can't be
        // cancelled; the second and third follow a refusal and can.
        Assert.Equal([false, true, true], command.CouldCancel);
        Assert.Equal(GameModes.Forge, Finder.FindOrThrow<CurrentMatch>().Mode);
    }

    /// <summary>
    /// Sorted by ordinal comparison, so that the order of loading doesn't matter. The expected
    /// lists have to be written in that order too.
    /// </summary>
    private List<string> listScenes()
    {
        var names = new List<string>();

        foreach (var scene in game.Engine.Scenes.All)
        {
            names.Add(scene.Name);
        }

        names.Sort(StringComparer.Ordinal);
        return names;
    }

    /// <summary>
    /// Looks at the current scene only. Others may still be loaded, so a test that needs them gone
    /// checks listScenes as well.
    /// </summary>
    private void waitFor(VtrScenes scene) =>
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, HeadlessGame.FrameTime, scene.ToString());

    /// <summary>A match in the middle, for whatever it is played.</summary>
    private sealed class PlayMidway(GameModes mode) : PlayGameCommand
    {
        protected override GameModes GameMode => mode;

        /// <summary>
        /// Needs no deck and ignores the selection. The match is the same for every mode; the mode
        /// is only passed along with the request.
        /// </summary>
        protected override IFailable getMatchRequest(SelectDeck? selection) =>
            new RequestSinglePlayerMatchCommand(new SolitaireID(LocalServer.SolitaireOf("match-midway")), mode);
    }

    /// <summary>
    /// Is refused twice and then gets a match. getMatchRequest notes whether cancelling is allowed
    /// and picks the outcome, and onMatchRequestError asks for another attempt.
    /// </summary>
    private sealed class PlayAfterRefusals : PlayGameCommand
    {
        public List<bool> CouldCancel { get; } = [];

        protected override GameModes GameMode => GameModes.Forge;

        /// <summary>
        /// Tied to the retry: the player can go back only after a refusal has made them wait.
        /// </summary>
        protected override bool CancelAllowed => shouldRetry;

        /// <summary>
        /// A short wait before each attempt, the first included, as isRetry isn't looked at.
        /// </summary>
        protected override IEnumerator getPreMatchRequestCommand(bool isRetry) => new Wait(0.1f);

        protected override IFailable getMatchRequest(SelectDeck? selection)
        {
            // Noted before the count is read, so the list has 1 and 2 entries for the refused
            // attempts, and with 3 the real request is made.
            CouldCancel.Add(shouldRetry);
            return CouldCancel.Count < 3
                ? new Refused()
                : new RequestSinglePlayerMatchCommand(new SolitaireID(LocalServer.SolitaireOf("match-midway")), GameMode);
        }

        protected override IEnumerator onMatchRequestError(ErrorInfo error)
        {
            // Only this error leads to another attempt. Any other sets the flag back to false.
            shouldRetry = error.Code == MatchmakingErrorCodes.JOINED_QUEUE_TOO_QUICKLY;
            yield break;
        }
    }

    /// <summary>
    /// A request that fails without asking the server. It reports its error from the beginning and
    /// completes after a single step.
    /// </summary>
    private sealed class Refused : Command, IFailable
    {
        public ErrorInfo Status => MatchmakingErrorCodes.JOINED_QUEUE_TOO_QUICKLY;

        protected override IEnumerator execute()
        {
            yield return null;
        }
    }

    /// <summary>
    /// The usual way in with a deck. It takes the first deck the player has and throws if there is
    /// none.
    /// </summary>
    private sealed class PlayWithFirstDeck : PlayGameCommand
    {
        protected override GameModes GameMode => GameModes.Ranked;

        protected override IFailable getMatchRequest(SelectDeck? selection) =>
            new RequestMatch(Finder.FindOrThrow<Decks>().All.Values.First().ToSerializableDeck(), QueueName.VantrelOneVsOne, GameMode);
    }
}
