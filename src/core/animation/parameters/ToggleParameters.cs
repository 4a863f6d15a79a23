using vrk.core.input.gestures;
using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.core.input.presses.filters;

namespace vrk.core.animation.parameters;

/// <summary>On in the frames in which a key or a button of any device goes down.</summary>
public sealed class ToggleParameterOnAnyKeyPressed() : ParameterSetter("AnyKeyPressed")
{
    protected override void OnFrame()
    {
        var devices = InputDetector.Current;
        set(devices.Exists() && (devices.GetAnyKeyboardButtonPressed() || devices.GetAnyGamepadButtonPressed() || devices.GetAnyMouseButtonDown()));
    }
}

/// <summary>On in the frames in which a finger or a button of the mouse lets go.</summary>
public sealed class ToggleParameterOnAnyTap() : ParameterSetter("AnyTap")
{
    private InputManager input = null!;

    protected override void OnStarted() => input = InputManager.Find();

    protected override void OnFrame() => set(input.AnyPressEnded);
}

/// <summary>Turns a bool over when some keys were held together and one of them is let go.</summary>
public sealed class ToggleParameterOnKeyPress() : ParameterSetter("ComboPressed")
{
    [Authored]
    private Key[] keyCombination = [];

    protected override void OnFrame()
    {
        var keyboard = Engine.Current.Input.Keyboard;
        var isLetGo = false;

        foreach (var key in keyCombination)
        {
            if (keyboard.WentUp(key))
            {
                isLetGo = true;
            }
            else if (!keyboard.IsHeld(key))
            {
                return;
            }
        }

        if (isLetGo)
        {
            toggle();
        }
    }
}

/// <summary>Turns a bool over when a press begins and again when it ends, if it suits all filters on the object.</summary>
public sealed class ToggleParameterOnPress() : ParameterSetter("ComboPressed")
{
    private readonly List<PressFilter> filters = [];

    protected override void OnCreated() => Object.GetComponents(filters);

    protected override void OnStarted() => InputManager.Find().AddListener<PressEvent>(answer);

    private void answer(PressEvent raised)
    {
        if (ActiveAndEnabled && filters.Match(raised.Press))
        {
            toggle();
        }
    }
}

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

        forget();
    }
}
