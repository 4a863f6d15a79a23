using vantrel.match.selection.drag;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.testing.curious;
using vrk.core.input.contexts;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.ui;

namespace vantrel.testing.expert;

/// <summary>
/// Plays match after match with a mouse as one who knows each screen: presses what they mean as soon as it can be seen, and waits for nothing to come to
/// rest.
/// </summary>
public sealed class ExpertPlayer(HeadlessGame game, int seed)
{
    private const double frameTime = 1 / 60.0;

    /// <summary>From one press to the next, in seconds.</summary>
    private const double pause = 0.18;

    /// <summary>How long the button stays down, in frames, and how long they drag something.</summary>
    private const int click = 3;
    private const int drag = 6;

    /// <summary>After so many seconds in which nothing has changed for them they are stuck.</summary>
    private const double patience = 60;

    private readonly QuickTime time = new(game);
    private readonly Knowledge knowledge = new(game, new Random(seed));
    private readonly List<LostPress> lost = [];
    private InputManager? input;
    private bool isHeard;
    private object? lastSight;
    private double changedAt;
    private double pressedAt;
    private GameID? lastGame;

    /// <summary>What they press in vain, and since when.</summary>
    private (string? What, double Since) tried;

    /// <summary>How many matches they have seen the end of.</summary>
    public int Matches { get; private set; }

    public int Presses { get; private set; }

    /// <summary>Those that did nothing until the next one could follow, though something was meant that could be seen.</summary>
    public IReadOnlyList<LostPress> Lost => lost;

    private double sincePress => game.Host.RealTime - pressedAt;

    /// <summary>Whether the next press can't come yet. Its first frame brings the mouse there.</summary>
    private bool hasToWait => sincePress < pause - frameTime;

    /// <summary>Presses what they mean next, or lets a frame pass if there is nothing yet.</summary>
    /// <exception cref="TimeoutException">They haven't got on for a minute.</exception>
    public void Act()
    {
        if (game.Host.RealTime - changedAt > patience)
        {
            throw new TimeoutException($"Nothing leads on from {VtrScenesUtil.GetCurrentVtrScene()}, where it says: {string.Join(" | ", game.Texts())}");
        }

        if (!hasToWait && knowledge.Find() is { } wish)
        {
            press(wish);
        }
        else
        {
            run();
        }
    }

    /// <summary>All that a press is to change: where they are, what they are asked, have chosen and hold, and what they have pressed itself.</summary>
    private static object look(Wish? wish)
    {
        var choice = Finder.TryFind(out Selection? selection) ? selection.CurrentChoice : null;
        var events = EventSystem.Current;
        return (
            VtrScenesUtil.GetCurrentVtrScene(),
            Finder.TryFind(out TransitionMutex? mutex) && mutex.Transitioning,
            events.Exists() && events.Object.TryGetComponent<InputContextManager>(out var contexts) ? contexts.ActiveContext : null,
            choice,
            (choice as IEntityListSelection)?.PreviousSelections.Count,
            Finder.TryFind(out ClickAndDrag? hand) ? hand.DraggedCard : null,
            wordsOn(wish?.Control));
    }

    /// <summary>Null if it can't be pressed any more.</summary>
    private static string? wordsOn(Button? control) =>
        control.Exists() && control.IsPresent && control.IsInteractable() ? string.Join('\n', Eyes.TextsOf(control.Object)) : null;

    private void press(Wish wish)
    {
        var devices = game.Host.Devices;
        devices.MoveMouse(wish.Place);
        run();
        var before = look(wish);
        (pressedAt, isHeard) = (game.Host.RealTime, false);
        tried = tried.What == wish.What ? tried : (wish.What, pressedAt);
        Presses++;
        devices.Press(PointerButton.Left);
        run(click);

        for (var step = 1; wish.Target is { } target && step <= drag; step++)
        {
            devices.MoveMouse(Vector2.Lerp(wish.Place, target, step / (float)drag));
            run();
        }

        devices.Release(PointerButton.Left);

        do
        {
            run();
        }
        while (hasToWait && before.Equals(look(wish)));

        if (before.Equals(look(wish)))
        {
            lost.Add(new LostPress(wish.What, isHeard, game.Host.RealTime - tried.Since));
        }
        else
        {
            tried = default;
        }
    }

    private void run(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            var scene = VtrScenesUtil.GetCurrentVtrScene();
            time.RunFrame(frameTime, awaitsServer: scene == VtrScenes.MatchQueue || (scene == VtrScenes.Rewards && sincePress > pause));
        }

        if (look(wish: null) is var sight && !sight.Equals(lastSight))
        {
            (lastSight, changedAt) = (sight, game.Host.RealTime);
        }

        if (!input.Exists() && Finder.TryFind(out input))
        {
            input.AddListener<PressStartedEvent>(hear);
        }

        if (Finder.TryFind(out CurrentMatch? match) && match.MatchAnimationCompleted && match.GameID != lastGame)
        {
            lastGame = match.GameID;
            Matches++;
        }
    }

    private void hear(PressStartedEvent started) => isHeard = true;
}
