/*
 * Plays a match between ann and ben on a local server and checks how their totems answer pokes,
 * the stick and the end of a match. The constructor brings the match to its first question and
 * waits until the totems have heads. A test then pokes through the interface and reads what was
 * written to the session, or hands the client a message and reads the animators. "Totem" is the
 * player's own, "TheirTotem" the opponent's.
 */
using vantrel.cards.archetypes;
using vantrel.match.end;
using vantrel.match.hud;
using vantrel.match.state;
using vantrel.match.totems;
using vantrel.preferences;
using vantrel.scenes;
using vantrel.server;
using vrk.core.account;
using vrk.core.match;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.match.tests.totems;

public sealed class TotemTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();
    private readonly MatchClient game;

    public TotemTests()
    {
        game = new MatchClient(server, "ann", MatchClient.Board);
        // The account must exist before the match against ben begins below.
        server.MakeAccount("ben", "secret", "returning-player");

        // Both have the same.
        Finder.FindOrThrow<KnownCards>().Add(
            AccountProvider.Find().Account.GetAttribute(VantrelAttributes.PlayerDoodad).Value!,
            VantrelAttributes.CardImage.Factory("totem/primal/91/frog-owl-heron"));
        game.Begin("1 30x1.3;health=25;hand=1.7 30x1.3;health=25 1.begins", "ben");
        game.WaitForQuestion();
        game.RunUntil(() => game.All<TotemHeads>().TrueForAll(static totem => totem.Count > 0));
    }

    private EntityID me => AnimationMatchData.Find().Player1Entity!.EntityID;

    private EntityID ben => AnimationMatchData.Find().Player2Entity!.EntityID;

    /// <summary>
    /// The client goes first, as it still talks to the server.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void PokedHead_LeansAway_AndTheOpponentHearsOfIt()
    {
        game.Input.Click(game.Find<ActionOnServerTotemPoke>("TheirTotem").Object.GetComponentInChildren<Button>()!);
        // The message names who pokes, whose totem it is, and the spot. Single also shows that one
        // click sends one message.
        Assert.Equal((me, ben, "Low"), read(Assert.Single(game.Session.Written.OfType<TotemTickle>())));
        Assert.Equal(Animator.HashOf("Low"), move("TheirTotem"));
        Assert.Equal(Animator.HashOf("Still"), move("Totem"));
    }

    [Fact]
    public void OpponentsPoke_WakesTheTotem_UntilTheGameIsOver()
    {
        // Effects of the player's own pokes change nothing when they come back: their totem is not
        // woken and ben's does not move.
        receive(me, "Awake");
        receive(me, "Low", of: ben);
        Assert.Equal((false, Animator.HashOf("Still")), (isAwake("Totem"), move("TheirTotem")));

        // The same two messages with ben as the one who pokes do work, the first on the player's
        // totem, the second on his own.
        receive(ben, "Awake");
        receive(ben, "Low", of: ben);
        Assert.Equal((true, Animator.HashOf("Low")), (isAwake("Totem"), move("TheirTotem")));
        // The state is kept in the preferences too, which is why the end of the game has to remove
        // it from there.
        Assert.Equal("Awake", Prefs.Instance.LastPlayer1TotemStateTrigger.Get().Get());

        game.Session.DispatchOfflineMessage(new messages.VantrelGameCompleted { GameID = game.Current.GameID });
        Assert.Equal("", Prefs.Instance.LastPlayer1TotemStateTrigger.Get().Get());

        // As on one's own table: nothing of that belongs into the next match.
        game.Input.Click(game.Find<TotemStateChange>("Totem").Object.GetComponentInChildren<Button>()!);
        Assert.Equal("", Prefs.Instance.LastPlayer1TotemStateTrigger.Get().Get());
    }

    /// <summary>
    /// The drawn number is passed in, so the choice does not hang on chance.
    /// </summary>
    [Theory]
    [InlineData(0, "Crown")]
    [InlineData(3.5, "Touch")]
    public void Stick_PokesPlacesByTheirWeights(float drawn, string place) =>
        Assert.Equal(place, game.Find<TotemGamepadController>("Totem").FindPoint(drawn)!.InteractionID);

    /// <summary>
    /// Thirty frames are one second. The second poke comes after four seconds and is dropped; the
    /// third comes two seconds later, six after the first, and is sent. So a dropped poke must not
    /// start the wait anew.
    /// </summary>
    [Fact]
    public void Stick_PokesOnceInFiveSeconds()
    {
        var stick = game.Find<TotemGamepadController>("Totem");
        stick.OnGamepadTickle();
        game.RunFrames(4 * 30);
        stick.OnGamepadTickle();
        Assert.Single(game.Session.Written.OfType<TotemTickle>());
        game.RunFrames(2 * 30);
        stick.OnGamepadTickle();
        Assert.Equal(2, game.Session.Written.OfType<TotemTickle>().Count());
    }

    /// <summary>Whoever loses one game of several may still win the match.</summary>
    [Fact]
    public void EndOfOneGame_IsNoDefeat()
    {
        Finder.FindOrThrow<CurrentMatch>().StartEndingAnimation();
        game.RunFrames(3);
        // Makes sure that the ending has really begun, or a totem at rest would prove nothing.
        Assert.True(Finder.FindOrThrow<CurrentMatch>().EndAnimating);
        Assert.Equal(Animator.HashOf("Still"), move("Totem"));
    }

    /// <summary>The board is put away while first hands are chosen, in each game of a match.</summary>
    [Fact]
    public void Totem_MournsTheMatch_AlsoAfterALaterGame()
    {
        // Hiding and showing the board stands for a later game: the totem must still hear of the
        // defeat after it was put away.
        Finder.FindOrThrow<AvatarEffects>().ShowPlaymatHUD(false);
        game.RunFrames(2);
        Finder.FindOrThrow<AvatarEffects>().ShowPlaymatHUD(true);
        game.RunFrames(2);
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => move("Totem") == Animator.HashOf("Defeat"), HeadlessGame.FrameTime);
    }

    private static (EntityID, EntityID, string) read(TotemTickle tickle) => (tickle.Interacter, tickle.TotemPlayer, tickle.TickleSpot);

    private void receive(EntityID interacter, string spot, EntityID? of = null)
    {
        // Goes straight to the client's handlers, without the server. The GameID is that of the
        // running match, and without a given owner the player's own totem is meant.
        game.Session.DispatchOfflineMessage(
            new TotemTickleEffect { GameID = game.Current.GameID, Interacter = interacter, TotemPlayer = of ?? me, TickleSpot = spot });
        game.RunFrames(2);
    }

    /// <summary>
    /// Reads the state at index 2 of the animator. Awake is a parameter and not such a state, so
    /// isAwake asks for it separately.
    /// </summary>
    private int move(string totem) => game.Find<TotemHeads>(totem).GetComponent<Animator>()!.GetState(2).NameHash;

    private bool isAwake(string totem) => game.Find<TotemStateChange>(totem).GetComponent<Animator>()!.GetBool("Awake");
}
