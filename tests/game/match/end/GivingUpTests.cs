/*
 * Follows the ways in which a player can give up a match: with keys or a gamepad, with a click,
 * and by quitting from the options. Most steps wait until the match has reached a state, let the
 * screen settle and only then press something, because the selection and the prompts depend on
 * both. Whether the player has given up is read from CurrentMatch, and whether the question is
 * open from the texts on the screen. The last test needs no server session and checks only where
 * the right arrow leads on the board.
 */
using vantrel.match.hud;
using vantrel.match.selection;
using vantrel.match.selection.combat;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.preferences;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.end;

public sealed class GivingUpTests
{
    /// <summary>Keys and gamepads lead to the door, but never by themselves, and whoever only presses Enter stays.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverPlaysWithoutAMouse_GivesUpOnPurposeOnly(bool byGamepad)
    {
        using var game = new SignedInGame("match-begins", nameof(VtrScenes.Playmat));
        var match = Finder.FindOrThrow<CurrentMatch>();
        // The choice can't be answered from the keyboard before Keep is interactable, so both are
        // awaited.
        game.WaitForThreads(() => Selection.Get().CurrentChoice is IMulliganChoice && game.Find<Button>("Keep").IsInteractable(), HeadlessGame.FrameTime);
        game.Settle();

        Prefs.Instance.EnableGamepadSupport.Set(true);
        var door = game.Find<Button>("Resign");
        game.Input.GoTo(game.Find<Button>("Keep"));

        // It is above the first hand, beyond the way to the friends.
        go((Key.UpArrow, GamepadButton.Up));
        go((Key.UpArrow, GamepadButton.Up));
        go((Key.RightArrow, GamepadButton.Right));
        Assert.True(door.IsSelected);
        go((Key.DownArrow, GamepadButton.Down));
        go((Key.DownArrow, GamepadButton.Down));
        Assert.True(game.Find<Button>("Keep").IsSelected);
        // Keep is selected again, so this keeps the hand and lets the match go on.
        go((Key.Return, GamepadButton.South));
        game.WaitForThreads(
            () =>
            {
                // The check sits inside the condition so that it runs whenever the condition is
                // tried. A selection that jumps to the door for a moment during the wait fails the
                // test too.
                Assert.False(door.IsSelected);
                return Selection.Get().CurrentOffer is not null and not IMulliganChoice;
            },
            HeadlessGame.FrameTime);
        game.Settle();
        Assert.False(door.IsSelected);

        // Goes up for the first six steps (0 to 5) and right for the other fourteen, but stops as
        // soon as the door is selected. The limit of 20 keeps a door that can't be reached from
        // hanging the test; the assertion after the loop reports it.
        for (var i = 0; i < 20 && !door.IsSelected; i++)
        {
            go(i < 6 ? (Key.UpArrow, GamepadButton.Up) : (Key.RightArrow, GamepadButton.Right));
        }

        Assert.True(door.IsSelected);
        go((Key.Return, GamepadButton.South));
        game.Settle();
        Assert.Contains("Do you want to give up?", game.Texts());
        // Whoever presses Enter twice in a row gets the answer that is selected first, and that
        // one has to be the refusal.
        go((Key.Return, GamepadButton.South));
        game.Settle();
        Assert.DoesNotContain("Do you want to give up?", game.Texts());
        Assert.False(match.Resigned);

        // The refusal leaves the door selected, so the same key asks again. Only the step to the
        // right reaches the answer that gives up.
        go((Key.Return, GamepadButton.South));
        game.Settle();
        go((Key.RightArrow, GamepadButton.Right));
        go((Key.Return, GamepadButton.South));
        Assert.True(match.Resigned);

        // Takes the key and the gamepad button for the same step, so that both cases walk one and
        // the same path.
        void go((Key Key, GamepadButton Button) way)
        {
            if (byGamepad)
            {
                game.Input.Press(way.Button);
            }
            else
            {
                game.Input.Press(way.Key);
            }
        }
    }

    [Fact]
    public void NobodyIsAskedAnyLonger_OnceTheMatchEndsByItself()
    {
        using var game = new SignedInGame("match-one-attack-from-winning", nameof(VtrScenes.Playmat));
        var match = Finder.FindOrThrow<CurrentMatch>();
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        game.Settle();
        // The attackers are chosen before the question opens. Confirming them later by command
        // wins the match behind the open question, without a click that might answer it.
        Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
        game.Input.Click(game.Find<Button>("Resign"));
        game.RunFrames(3);
        Assert.Contains("Do you want to give up?", game.Texts());

        // That the player had attacked before comes to the same.
        CommandUtil.Execute(new ContinueAction(ContinueAction.Kind.Confirm));
        game.WaitForThreads(() => match.EndAnimating, HeadlessGame.FrameTime);
        game.RunFrames(30);
        Assert.DoesNotContain("Do you want to give up?", game.Texts());
    }

    /// <summary>Who only closes the window may come back.</summary>
    [Fact]
    public void WhoeverQuitsTheGameFromTheOptions_IsAskedBeforeTheMatchIsLost()
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        var match = Finder.FindOrThrow<CurrentMatch>();
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Escape);
        game.Settle();
        quit();
        // Enter takes the answer that is selected first, which must neither give up the match nor
        // close the game.
        game.Input.Press(Key.Return);
        game.Settle();
        Assert.DoesNotContain("Do you want to give up?", game.Texts());
        Assert.False(match.Resigned || game.Engine.Quit.IsAgreed);

        // The options are still open after the refusal, so no second Escape is needed to find the
        // entry again.
        quit();
        game.Input.Click(game.All<Text>("Prompts").Last(static text => text.Value == "Give up"));
        // Once quitting is agreed the match must already count as given up, which the next line
        // checks.
        game.WaitForThreads(() => game.Engine.Quit.IsAgreed, HeadlessGame.FrameTime);
        Assert.True(match.Resigned);

        void quit()
        {
            // Nobody finds it sooner in what has only just opened.
            game.RunFrames(10);
            game.Input.Click(game.All<Text>("Prompts").Last(static text => text.Value == "Quit the game"));
            game.Settle();
            Assert.Contains("Do you want to give up?", game.Texts());
        }
    }

    /// <summary>Whoever is at the last unit of a row and goes on stays on the board: the buttons in the corner are above it.</summary>
    [Fact]
    public void WayAlongARow_DoesNotLeadToTheCorner()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Board");
        game.RunUntil(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null);
        game.RunFrames(20);
        var cards = AnimationMatchData.Find().Entities!.Player1.Field!.Children.ToHashSet();
        // Keeps the controls whose card shows an entity on the first player's field; hand cards
        // and buttons drop out.
        var units = Selectable.All.Where(control => control.GetComponent<SubscriptionProvider>() is var card && card.Exists()
            && card.Data?.TryGetOne<EntityComponent>() is { } entity && cards.Contains(entity)).ToArray();
        // Without any unit the loop below would pass and prove nothing.
        Assert.NotEmpty(units);

        foreach (var unit in units)
        {
            game.Input.GoTo(unit);

            for (var i = 0; i < 8; i++)
            {
                game.Input.Press(Key.RightArrow);
                // Checked after each of the eight presses, so that merely passing over a corner
                // button is caught as well.
                Assert.False(game.Find<Button>("Replay").IsSelected || game.Find<Button>("Resign").IsSelected, $"{unit}");
            }
        }
    }
}
