using vantrel.navigation;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.testing.curious.promises;

/// <summary>Whatever costs nothing answers, however soon players press it, unless they go on pressing as they come from a match or its rewards.</summary>
internal sealed class QuickAnswers : Promise
{
    /// <summary>What was pressed and has not answered yet.</summary>
    private Button? pressed;

    /// <summary>Where. If something else lies there before the pointer is released, neither was pressed.</summary>
    private Vector2 place;

    /// <summary>What stood on it. A place for cards can have got another one.</summary>
    private string words = "";

    /// <summary>Whether they have pointed at nothing else since they were where every press only leads on.</summary>
    private bool goesOn;

    private static bool isPassingThrough => VtrScenesUtil.IsPassedThrough(Hands.Screen);

    public override IEnumerable<string> Press(Sight sight)
    {
        stopWaiting();
        goesOn = isPassingThrough || (goesOn && (sight.IsHasty || sight.IsByKey));

        // What has opened over other things can lie in the button that opens it, and takes presses for nothing.
        if (sight is { IsHasty: true, Control: Button { Consequence: Consequence.None } button } && button.IsInteractable()
            && ScreenPoints.AreaOf(button.Transform).Contains(sight.Place)
            && (isPassingThrough || !goesOn) && !Finder.FindOrThrow<TransitionMutex>().Transitioning && !hasJustCome(button, sight.Place))
        {
            (pressed, place, words) = (button, sight.Place, wordsOn(button));
            pressed.OnClick.AddListener(stopWaiting);
            Checks++;
        }

        return [];
    }

    public override IEnumerable<string> After(HeadlessGame game)
    {
        goesOn |= isPassingThrough;

        if (pressed.Exists() && Hands.ControlAt(place) == pressed && wordsOn(pressed) == words)
        {
            yield return $"a press is lost on {pressed.Object.Path}";
        }

        stopWaiting();
    }

    /// <summary>Whether its list has just moved it there: then what lay there before answers, if that is still anywhere.</summary>
    private static bool hasJustCome(Button button, Vector2 place)
    {
        var (events, list) = (EventSystem.Current!, button.Object.GetComponentInParents<ScrollGrid>());
        var hit = events.HitAt(place);
        return list.Exists()
            && list.FindAimed(new PointerEvent(events) { Position = place, Hit = hit, PressHit = hit }, place, Time.Unscaled).Object != hit.Object;
    }

    private static string wordsOn(Button button) => string.Join('\n', Eyes.TextsOf(button.Object));

    private void stopWaiting()
    {
        if (pressed.Exists())
        {
            pressed.OnClick.RemoveListener(stopWaiting);
        }

        pressed = null;
    }
}
