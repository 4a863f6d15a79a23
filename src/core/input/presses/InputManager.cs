using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.presses;

/// <summary>
/// What the player points at and presses, on the board as well as on the screen. It is read once per frame, when somebody
/// first asks, so all who ask within a frame get the same. It raises a <see cref="PressStartedEvent"/> and a
/// <see cref="PressEndedEvent"/> for each press. One that came before the player could see what lies there is none, as for controls.
/// </summary>
public sealed class InputManager : Component
{
    /// <summary>Whether fingers act as the mouse does, and make no presses of their own.</summary>
    [Authored]
    private bool simulateMouseWithTouches;

    /// <summary>Whether nothing can be pointed at without pressing.</summary>
    [Authored]
    private bool disableCursor;

    /// <summary>How long the mouse still counts when a finger was used after it, in seconds. Below 0 it always does.</summary>
    [Authored]
    private float mouseTimeout;

    private readonly List<Press> presses = [];
    private readonly List<PressAction> actions = [];
    private MousePressInterpreter mouse = null!;
    private TouchPressInterpreter touches = null!;
    private InputSample? cursor;
    private int lastUpdated = -1;
    private double lastMouseTime = double.NaN;
    private double lastTouchTime = double.NaN;
    private bool anyPressStarted;
    private bool anyPressEnded;

    /// <summary>The mouse; null while it does not count.</summary>
    public InputSample? Cursor
    {
        get
        {
            update();
            return cursor;
        }
    }

    /// <summary>What is down in this frame, in the order in which it went down.</summary>
    public IReadOnlyList<Press> Presses
    {
        get
        {
            update();
            return presses;
        }
    }

    public bool AnyPressStarted
    {
        get
        {
            update();
            return anyPressStarted;
        }
    }

    public bool AnyPressEnded
    {
        get
        {
            update();
            return anyPressEnded;
        }
    }

    public static InputManager Find() => Finder.FindOrThrow<InputManager>();

    public bool IsMouseOver(Transform transform) => Cursor is { } sample && sample.Contains(transform);

    protected override void OnCreated()
    {
        mouse = new MousePressInterpreter(
            Object.TryGetComponent<IMousePressProvider>(out var rule) ? rule : Object.AddComponent<MousePressProvider>(), update);
        touches = new TouchPressInterpreter(update);
        Engine.Current.Input.Mouse.FollowsTouch = simulateMouseWithTouches;
        Engine.Current.Scenes.Loaded += endTouches;
    }

    protected override void OnFrame() => update();

    /// <summary>What happens to the fingers meanwhile is not seen.</summary>
    protected override void OnDisabled() => touches.Abandon(actions);

    protected override void OnDestroyed() => Engine.Current.Scenes.Loaded -= endTouches;

    /// <summary>What they were on is gone. Whoever stays hears of it in the next frame.</summary>
    private void endTouches(Scene scene, LoadMode mode)
    {
        if (mode == LoadMode.Single)
        {
            touches.Abandon(actions);
        }
    }

    private void update()
    {
        if (lastUpdated == Time.Frame)
        {
            return;
        }

        // First of all, so that listeners who ask find this frame's input and don't begin anew.
        lastUpdated = Time.Frame;

        if (mouse.Sample(actions))
        {
            lastMouseTime = Time.Unscaled;
        }

        if (!simulateMouseWithTouches && touches.Sample(actions))
        {
            lastTouchTime = Time.Unscaled;
        }

        dropHasty();
        cursor = isCursorHidden() ? null : mouse.Current;
        anyPressStarted = anyPressEnded = false;

        foreach (var (press, isDown) in actions)
        {
            if (isDown)
            {
                anyPressStarted = true;
                presses.Add(press);
            }
            else
            {
                anyPressEnded = true;
                presses.Remove(press);
            }
        }

        // Whoever hears of them may abandon others, which belong to the next frame.
        var count = actions.Count;

        for (var i = 0; i < count; i++)
        {
            var (press, isDown) = actions[i];
            this.DispatchEvent(isDown ? new PressStartedEvent(press) : new PressEndedEvent(press));
        }

        actions.RemoveRange(0, count);
    }

    /// <summary>Nobody hears of what they began or ended.</summary>
    private void dropHasty()
    {
        var isRefused = EventSystem.Current.HasRefusedPress();

        foreach (var (press, isDown) in actions)
        {
            press.IsHasty |= isDown && isRefused && ClickUtil.IsPrimaryPress(press);
        }

        actions.RemoveAll(static action => action.Press.IsHasty);
    }

    private bool isCursorHidden() =>
        disableCursor
        || !Engine.Current.Input.HasFocus
        || double.IsNaN(lastMouseTime)
        || (mouseTimeout >= 0 && lastTouchTime > lastMouseTime && Time.Unscaled > lastMouseTime + mouseTimeout);
}
