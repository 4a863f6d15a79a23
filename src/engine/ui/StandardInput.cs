namespace vrk.engine.ui;

/// <summary>
/// The engine's own input module: mouse and touches use what they meet; arrows, Tab, Enter, Escape and gamepads use what is
/// selected. All work side by side.
/// </summary>
public sealed class StandardInput : InputModule
{
    private readonly KeySelection keys = new();
    private (double Time, Vector2 Place) lastPress = (double.NegativeInfinity, default);
    private MousePointers? mouse;
    private TouchPointers? touches;

    protected internal override void Process()
    {
        var input = Object.Game.Input;
        var events = EventSystem;
        mouse ??= new MousePointers(events);
        touches ??= new TouchPointers(events);

        var frame = PlainEvent;
        UiEvents.WhileSelected.Send(events.Selected, frame);

        if (events.SendsNavigation)
        {
            keys.Use(events, input, frame.IsUsed);
        }

        if (touches.Use(input.Touches.Touches, this))
        {
            mouse.Rest();
        }
        else
        {
            mouse.Use(input.Mouse, input.HasFocus, this);
        }
    }

    protected internal override void Deactivate()
    {
        mouse?.Leave();
        touches?.Leave();
    }

    /// <summary>Presses a pointer on what is under it, after taking the selection from anything else.</summary>
    internal void Press(PointerEvent pointer)
    {
        var events = EventSystem;
        events.ShowsFocus = false;

        if (isMeantForWhatWasThere(pointer.Position))
        {
            return;
        }

        if (UiEvents.Select.FindHandler(pointer.Hit.Object) != events.Selected)
        {
            events.Select(null, pointer);
        }

        pointer.Press();
    }

    /// <summary>Whether this is the second press of a double click, and the first one had a dialog open or close in between.</summary>
    private bool isMeantForWhatWasThere(Vector2 place)
    {
        var (time, before) = lastPress;
        lastPress = (Time.Unscaled, place);
        return Time.Unscaled - time < PointerSteps.DoubleClickTime
            && Object.Game.Ui.ModalsChanged >= time
            && Vector2.Distance(place, before) < EventSystem.DragThreshold;
    }
}
