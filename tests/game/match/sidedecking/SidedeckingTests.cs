/*
 * Presses the named buttons of the sidedecking scene and reads the outcome from animator states,
 * active objects and the current choice. Each press runs two frames, so that the helpers see its
 * effect.
 */
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.match.tests.sidedecking;

/// <summary>The scene "test/Sidedecking": between two games of a match.</summary>
public sealed class SidedeckingTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public SidedeckingTests()
    {
        game.Open("test/Sidedecking");
        game.RunFrames(3);
    }

    /// <summary>
    /// The cast fails if the scene offers any other kind of choice.
    /// </summary>
    private static ISideboardChoice choice => (ISideboardChoice)Finder.FindOrThrow<Selection>().CurrentChoice!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Fuse_BurnsInTheLastHalfMinute_AndWhoIsLateTurnsRed()
    {
        Assert.Equal((false, "Waits"), (hurries(), lamp("Me")));
        press("Short");
        Assert.Equal((true, "Late"), (hurries(), lamp("Me")));
        Assert.InRange(game.Find<Animator>("Fuse").GetFloat("FuseBurn"), 0.5, 0.6);

        press("Kindling");
        press("Ready");
        Assert.Equal(("Ready", "Ready"), (lamp("Me"), lamp("Opponent")));
        // 480 frames, enough for the fuse to burn down to its last state.
        game.RunFrames(16 * 30);
        Assert.Equal(Animator.HashOf("Over"), game.Find<Animator>("Fuse").GetState().NameHash);
    }

    [Fact]
    public void Loser_ChoosesWhoBegins_AndTheWinnerHasAPip()
    {
        press("Begin");
        // The first press gives the beginning away and the second takes it back.
        Assert.False(choice.GoingFirst);
        press("Begin");
        Assert.True(choice.GoingFirst);

        press("Wins");
        Assert.Equal((0, 1), (pips("Me"), pips("Opponent")));
        press("Wins");
        Assert.Equal((0, 2), (pips("Me"), pips("Opponent")));
    }

    private void press(string button)
    {
        game.Input.Click(game.Find<Button>(button));
        game.RunFrames(2);
    }

    private bool hurries() => game.Find<Transform>("Hurry").Object.ActiveSelf;

    /// <summary>
    /// Compares hashes because the animator is asked only for the hash of its state. Single throws
    /// if none of the three states fits.
    /// </summary>
    private string lamp(string player) =>
        new[] { "Waits", "Late", "Ready" }.Single(state => Animator.HashOf(state) == game.Find<Animator>(player).GetState().NameHash);

    /// <summary>
    /// Counts a pip only if its parents are active too.
    /// </summary>
    private int pips(string player) => game.All<Transform>(player).Count(static pip => pip.Name is "one" or "two" && pip.Object.ActiveInHierarchy);
}
