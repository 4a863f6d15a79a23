/*
 * Lets a signed-in player watch the match of a friend, "ann", who plays on a task of her own. The
 * helper watch starts that task and waits until play has published her account ID, which happens
 * at her first question; then it opens the match for the player. Ann stands still until a test
 * sets isEnough, then does what the test handed over, and stays connected until Dispose sets
 * isOver. Dispose waits for her task, so each test has to call watch first.
 */
using vantrel.match.end;
using vantrel.match.hud;
using vantrel.match.observing;
using vantrel.match.sequences.replay;
using vantrel.match.state;
using vantrel.match.totems;
using vantrel.navigation;
using vrk.core.account;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.match.tests.observing;

/// <summary>A player looks on while a friend plays on another thread.</summary>
public sealed class WatchingTests : IDisposable
{
    private readonly SignedInGame game = new("returning-player", nameof(VtrScenes.Landing));
    /// <summary>
    /// Written on the friend's thread and read on the test's. Besides the ID it carries a signal:
    /// once it isn't null, there is a match to watch.
    /// </summary>
    private volatile AccountID? friend;
    /// <summary>
    /// Holds the friend at the first question, so that a test can look at the beginning in peace.
    /// </summary>
    private volatile bool isEnough;
    /// <summary>
    /// Keeps the friend's client alive after their part is done. Otherwise it would be disposed
    /// while the player still looks on.
    /// </summary>
    private volatile bool isOver;
    private Task? friendsMatch;

    public void Dispose()
    {
        try
        {
            // Both are set, because the friend waits for one after the other, and some tests never
            // set isEnough or fail before they do.
            isEnough = isOver = true;
            game.WaitForThreads(() => friendsMatch!.IsCompleted);
            Assert.Null(friendsMatch!.Exception);
        }
        finally
        {
            // Comes last, since the friend's client needs the server of this game until its task
            // is over, but comes even if that task has failed.
            game.Dispose();
        }
    }

    [Fact]
    public void WholeMatchOfAFriend_IsSeen()
    {
        watch(static player => player.Play(3));
        var match = Finder.FindOrThrow<CurrentMatch>();
        Assert.Equal((true, friend), (match.IsObserving, match.Player1AccountID));
        var board = Finder.FindOrThrow<AnimationMatchData>();
        // Read while the friend is still held, so the change of side can't slip by before the wait
        // for it begins.
        var side = board.ActiveSide;
        isEnough = true;
        game.WaitForThreads(() => board.ActiveSide != side, HeadlessGame.FrameTime);
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        // The one who watched is left with no question to answer, even at the end.
        Assert.Null(Selection.Get().CurrentOffer);
        game.Settle();
        game.Input.Press(Key.Escape);
        waitFor(VtrScenes.Landing);
    }

    /// <summary>The opponent soon has no card left to draw.</summary>
    [Fact]
    public void TotemOfAFriendWhoWins_IsGlad()
    {
        watch(
            static player =>
            {
                // The fixed seed gives the same row of chance numbers on each run.
                var answers = new ChanceAnswers(new Random(0));

                while (player.Current.EndMsg is null)
                {
                    // Waits for the end too, because no further offer need follow the last answer.
                    player.WaitForThreads(() => player.Selection.CurrentOffer is not null || player.Current.EndMsg is not null);
                    answers.Answer(player.Selection);
                }
            },
            "1 30x1.3;hand=1.3 1x1.3;hand=1.3 1.begins");
        isEnough = true;
        var totem = game.Find<TotemHeads>("Totem").GetComponent<Animator>()!;
        game.WaitForThreads(() => totem.GetState(2).NameHash == Animator.HashOf("Victory"), HeadlessGame.FrameTime);
    }

    /// <summary>As the player sees it, but for the question.</summary>
    [Fact]
    public void FirstHand_LiesBeforeTheBoard()
    {
        watch(static player => player.Play(1), "7 kindling high-water");
        // The friend hasn't answered yet, as isEnough is still false, so the first hand is still
        // there to be looked at.
        game.WaitForThreads(() => Finder.FindOrThrow<AvatarEffects>().IsBeginning, HeadlessGame.FrameTime);
        game.RunFrames(60);
        Assert.DoesNotContain(game.Texts(), static text => text is "Keep these cards" or "Draw a new hand" or "You begin");
        Assert.Contains("Sunless Berserker", game.Texts());
        isEnough = true;
        game.WaitForThreads(() => !Finder.FindOrThrow<AvatarEffects>().IsBeginning, HeadlessGame.FrameTime);
    }

    [Fact]
    public void WhoeverIsSentAway_ReadsWhy_AtHome()
    {
        // Runs only after isEnough is set, so the player is already watching when the friend
        // forbids it.
        watch(static player => player.Session.Write(new SetObservableStatus(false)));
        isEnough = true;
        game.WaitForThreads(() => game.Texts("Prompts").Contains("This player wants to go on alone."), HeadlessGame.FrameTime);
        // The reason must be read at home, not over the board that is being left.
        Assert.Equal(VtrScenes.Landing, VtrScenesUtil.GetCurrentVtrScene());
        game.Settle();
        game.Input.Press(Key.Return);

        // From now on nobody can watch.
        CommandUtil.Execute(new PlayObserverGame(friend!));
        // The friend is still connected with the same setting, so a new request must be turned
        // down with a different text.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("This player’s matches can’t be watched."), HeadlessGame.FrameTime);
        waitFor(VtrScenes.Landing);
    }

    [Fact]
    public void WhoeverHasSeenEnough_Leaves()
    {
        // The friend has nothing to do, so the match is still running when the player leaves it.
        watch(static _ => { });

        // Only players can look back. The server wouldn't answer, and a sign would say for ever that the past is shown.
        game.Input.Press(Key.R);
        Assert.False(ReplayState.IsReplaying);
        Assert.DoesNotContain(game.All<Button>(), static button => button.Object.Name == "Replay");

        // The button that serves players for giving up must ask a watcher another question, which
        // Quit then answers.
        game.Input.Click(game.Find<Button>("Resign"));
        game.Settle();
        Assert.Contains("Have you seen enough?", game.Texts());
        game.Input.Click(game.Find<Button>("Quit"));
        waitFor(VtrScenes.Landing);
        Assert.False(Finder.FindOrThrow<CurrentMatch>().InMatch);
    }

    /// <summary>What leads out of a match that they only watched must not lead them on meanwhile.</summary>
    [Fact]
    public void WhoeverIsCalledToTheirOwnMatch_PlaysIt()
    {
        watch(static _ => { });
        var id = new GameID(game.Server.SetMatch(game.Server.Sessions.First(static one => one.Username != "ann").Username!, other: null, TimeSpan.Zero));
        var match = Finder.FindOrThrow<CurrentMatch>();
        // Until now GameID is that of the friend's match, so this waits for the change from the
        // watched match to the player's own.
        game.WaitForThreads(() => match.GameID == id, HeadlessGame.FrameTime, "the match");
        Assert.False(match.IsObserving);
        // Gives steps left over from leaving the watched match time to do harm. The scene is
        // checked last for the same reason: a late return to the landing page would show there.
        game.RunFrames(60);
        Assert.DoesNotContain(game.Log, static line => line.StartsWith("Warning: ", StringComparison.Ordinal));
        game.WaitForThreads(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime, "the first question");
        Assert.Equal(VtrScenes.Playmat, VtrScenesUtil.GetCurrentVtrScene());
    }

    /// <summary>
    /// Runs wholly on the friend's thread, and an exception here surfaces only in Dispose.
    /// </summary>
    private void play(Action<HeadlessPlayer> then, string setup)
    {
        using var player = new HeadlessPlayer(game.Server, "ann");
        // The player is the only other session by name. They are signed in already, because the
        // field that holds the game is set before any test runs.
        game.Server.Befriend("ann", game.Server.Sessions.First(static one => one.Username != "ann").Username!);
        player.Begin(setup);
        player.WaitForQuestion();
        friend = AccountProvider.Find().Account.AccountID;
        player.WaitForThreads(() => isEnough);
        then(player);
        player.WaitForThreads(() => isOver);
    }

    /// <param name="then">What the friend does once the player has seen enough of the beginning.</param>
    /// <param name="setup">How the match is when they come.</param>
    private void watch(Action<HeadlessPlayer> then, string setup = "7 kindling;play=1.10,1.16 high-water")
    {
        friendsMatch = Task.Run(() => play(then, setup));
        // Ends as well when the task is over, so that a friend who fails early doesn't keep the
        // test waiting.
        game.WaitForThreads(() => friend is not null || friendsMatch.IsCompleted);
        CommandUtil.Execute(new PlayObserverGame(friend!));
        waitFor(VtrScenes.Playmat);
        game.Settle();
    }

    private void waitFor(VtrScenes scene) =>
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, HeadlessGame.FrameTime, scene.ToString());
}
