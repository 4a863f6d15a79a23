/*
 * Follows the player into a match, out of its result and on to the next screen. Most tests start
 * with a PlaySituation, which puts them into a prepared position, and end the match with
 * playToTheEnd(), which leaves them at the result. A press then leads on, and waitFor() or a text
 * shows where to. Since matches and screens load while frames run, each step waits for its
 * condition before the next one acts.
 */
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.end;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.navigation;
using vantrel.server;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.engine.ui;

namespace vantrel.tests.ways;

/// <summary>Each way to play leads into its match, and from there to where the player goes on.</summary>
public sealed class WaysOutTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each case, so no match or closed feature is
    /// carried into the next one.
    /// </summary>
    private readonly SignedInGame game = new("returning-player", nameof(VtrScenes.Landing));

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(GameModes.Casual, VtrScenes.GameDeckSelect)]
    [InlineData(GameModes.Ranked, VtrScenes.GameDeckSelect)]
    [InlineData(GameModes.Demo, VtrScenes.Landing)]
    public void AfterTheResult_PlayerGoesOn(GameModes mode, VtrScenes next)
    {
        CommandUtil.Execute(new PlaySituation("match-midway", mode));
        var match = playToTheEnd();
        // Read before the press, while the result still belongs to this match.
        Assert.Equal(mode, match.Mode);
        game.Input.Press(Key.Return);
        waitFor(next);
    }

    /// <summary>A press anywhere leads on from the result. There lies a deck now, with which they would play their next match.</summary>
    [Fact]
    public void WhoeverPressesOnAfterAMatch_KeepsTheirDeck_UntilTheyGoToAnother()
    {
        CommandUtil.Execute(new PlaySituation("match-midway", GameModes.Casual));
        playToTheEnd();
        // The mouse stays here through the change of screens, so the same press that leaves the
        // result later falls on what the deck selection has at this place.
        game.Host.Devices.MoveMouse(new Vector2(520, 675));

        // Only rounds that end at the deck selection count. The loop therefore presses through the
        // result however often that takes, and then twice more on the new screen.
        for (var presses = 0; presses < 3; presses += VtrScenesUtil.IsStayingAt(VtrScenes.GameDeckSelect) ? 1 : 0)
        {
            press();
            game.RunFrames(13);
        }

        var decks = game.Find<DeckSelectView>();
        Assert.Same(decks.DeckList[0], decks.Model!.SelectedDeck);
        // Once the mouse has moved to another deck, a single press is enough to choose it.
        game.Host.Devices.MoveMouse(new Vector2(850, 675));
        press();
        Assert.Same(decks.DeckList[2], decks.Model.SelectedDeck);

        // Goes to the device, not to a control, so it hits whatever lies under the mouse. A frame
        // runs after each half, so that pressing and releasing are seen apart.
        void press()
        {
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrame();
            game.Host.Devices.Release(PointerButton.Left);
            game.RunFrame();
        }
    }

    /// <summary>There they could only try to play on, and what they have won stays theirs.</summary>
    [Theory]
    [InlineData(GameModes.Ranked, "rankedmatchfeature")]
    [InlineData(GameModes.Puzzle, "puzzlefeature")]
    public void WhatHasClosedDuringTheMatch_LeadsHome_AndSaysSo(GameModes mode, string feature)
    {
        CommandUtil.Execute(new PlaySituation("match-midway", mode));
        playToTheEnd();
        // The feature closes only after the match is over, so the match itself could still begin
        // and end.
        game.Server.SwitchFeature(feature, open: false);
        // The client must have heard of it before the press, or it could still lead on as if the
        // mode were open.
        game.WaitForThreads(() => ScreenFeature.IsClosed(mode));
        game.Input.Press(Key.Return);
        waitFor(VtrScenes.Landing);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Closed at the moment. Please try again later."), HeadlessGame.FrameTime);
    }

    /// <summary>A board has tens of megabytes, and one reference to any of its objects would hold all of it.</summary>
    [Fact]
    public void WhatWasPlayedOn_LeavesTheMemory()
    {
        CommandUtil.Execute(new PlaySituation("match-midway", GameModes.Demo));
        playToTheEnd();
        // Taken while the board still exists, and weakly, so that the test itself doesn't keep it.
        var board = find();
        game.Input.Press(Key.Return);
        waitFor(VtrScenes.Landing);

        // Threads that still draw pictures for it hold it as well.
        game.WaitForThreads(
            () =>
            {
                // A weak reference dies only when a collection has run, so each round of waiting
                // starts one.
                GC.Collect();
                return !board.IsAlive;
            },
            HeadlessGame.FrameTime);

        // In a method of its own, which leaves nothing on the stack.
        static WeakReference find() => new(Finder.FindOrThrow<MatchRenderProvider>());
    }

    [Fact]
    public void WhoeverIsStuckInAPuzzle_BeginsItAnew()
    {
        CommandUtil.Execute(new PlaySituation("match-midway", GameModes.Puzzle));
        game.WaitForThreads(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        var match = Finder.FindOrThrow<CurrentMatch>();
        // CurrentMatch is the same object before and after the retry. Only its GameID tells the
        // new match from the old, so the first is kept for comparison.
        var first = match.GameID;
        game.Input.Click(game.Find<Button>("Resign"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Begin anew"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("Retry"));
        game.WaitForThreads(
            () => match.GameID != first && Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        // The player is back on the playmat in the same mode, and RetryOnExit is no longer set.
        Assert.Equal((VtrScenes.Playmat, GameModes.Puzzle, false), (VtrScenesUtil.GetCurrentVtrScene(), match.Mode, match.RetryOnExit));
    }

    /// <summary>And hears something more the next time.</summary>
    [Fact]
    public void WhoeverLosesWhileTheyAreGuided_TriesAgainAtOnce()
    {
        CommandUtil.Execute(new PlaySituation("match-lamp-two", GameModes.Story));
        // The step below needs an offer to advance, so it can't come before there is one. Passing
        // it without a blocker loses the match.
        game.WaitForThreads(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);

        // They block nobody.
        Selection.Get().CurrentOffer!.Advance();
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        game.Settle();
        // The press at the result leads straight into the next try, with no other choice between
        // them.
        game.Input.Press(Key.Return);
        game.WaitForThreads(
            () => game.Texts().Any(static text => text.StartsWith("He always attacks with everything.", StringComparison.Ordinal)), HeadlessGame.FrameTime);
    }

    /// <summary>Before they are asked anything they read what is special about the match.</summary>
    [Theory]
    [InlineData(GameModes.Puzzle)]
    [InlineData(GameModes.Campaign)]
    public void OpponentWithWords_SaysThemFirst(GameModes mode)
    {
        CommandUtil.Execute(new PlaySituation("match-one-attack-from-winning", mode));
        game.WaitForThreads(
            () => game.Texts("Prompts").Any(static text => text.EndsWith("Win in this turn.", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        // While the words are shown there is no offer yet. It comes only after the press has put
        // them away.
        Assert.Null(Selection.Get().CurrentOffer);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
    }

    /// <summary>
    /// Resigns as soon as the player is first asked for something, because before that the match
    /// isn't ready. It returns at the result without pressing on, so callers can still change or
    /// look at things there.
    /// </summary>
    private CurrentMatch playToTheEnd()
    {
        game.WaitForThreads(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        game.Settle();
        return Finder.FindOrThrow<CurrentMatch>();
    }

    /// <summary>
    /// Returns in the first frame in which this scene is the current one.
    /// </summary>
    private void waitFor(VtrScenes scene) =>
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, HeadlessGame.FrameTime, scene.ToString());

    /// <summary>
    /// Starts a prepared position instead of an ordinary match. Even for Ranked or Casual it asks
    /// the local server for a single-player match, but it passes the mode along, since that decides
    /// where the player goes afterwards.
    /// </summary>
    private sealed class PlaySituation(string name, GameModes mode) : PlayGameCommand
    {
        protected override GameModes GameMode => mode;

        /// <summary>
        /// The chosen deck is ignored: the situation's name alone decides what is played.
        /// </summary>
        protected override IFailable getMatchRequest(SelectDeck? selection) =>
            new RequestSinglePlayerMatchCommand(new SolitaireID(LocalServer.SolitaireOf(name)), mode);
    }
}
