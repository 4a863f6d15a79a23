/*
 * Measures the time from the start to the end of a gesture of tapCount fingers and toggles the
 * parameter if it was short enough. The start time in begun links the listeners: a gesture with
 * one finger more clears it, and the end then finds nothing to measure.
 */
using vrk.core.input.gestures;
using vrk.core.input.presses;
using vrk.core.input.presses.filters;

namespace vrk.core.animation.parameters;

/// <summary>Turns a bool over when the player taps with several fingers at once, neither more nor less.</summary>
public sealed class ToggleParameterOnTap() : ParameterSetter("ComboPressed")
{
    private readonly List<PressFilter> filters = [];

    /// <summary>How many fingers.</summary>
    [Authored]
    private int tapCount = 3;

    private Gesture fingers = null!;
    private Gesture tooMany = null!;
    private double? begun;

    protected override void OnCreated() => Object.GetComponents(filters);

    protected override void OnStarted()
    {
        var touches = MultitouchInputManager.Find();
        fingers = touches.GetGesture(tapCount);
        // With a tapCount of 3, a gesture of 4 fingers spoils the tap.
        tooMany = touches.GetGesture(tapCount + 1);
        fingers.AddListener<GestureStartedEvent>(begin);
        fingers.AddListener<GestureEndedEvent>(end);
        tooMany.AddListener<GestureStartedEvent>(forget);
    }

    private void begin() => begun = Time.Now;

    private void forget() => begun = null;

    private void end(GestureEndedEvent raised)
    {
        if (ActiveAndEnabled && begun is { } since && Time.Now - since < ClickDispatcher.Find().ClickTimeout && filters.Match(raised.First))
        {
            toggle();
        }

        // Whatever came of it, the start is used up, so an end without a new start can't toggle.
        forget();
    }
}
