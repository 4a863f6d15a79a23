using vrk.engine.host;
using vrk.engine.ui;

namespace vrk.testing;

/// <summary>
/// Plays a game as a person does. Each call first lets the scene come to rest, then acts, and returns when the scene has
/// answered. For anything finer use the devices of <see cref="HeadlessGame.Host"/>.
/// </summary>
public sealed class InputDriver(HeadlessGame game)
{
    private const int finger = 1;

    /// <summary>How long people look at what has come before they confirm anything there, in frames.</summary>
    private const int look = 31;

    private int? gamepad;

    private HeadlessDevices devices => game.Host.Devices;

    /// <summary>Presses keys together and releases them, the last first.</summary>
    public void Press(params ReadOnlySpan<Key> keys)
    {
        game.Settle();
        game.RunFrames(keys.ContainsAny(Key.Return, Key.PadEnter, Key.Space) ? look : 0);

        foreach (var key in keys)
        {
            devices.Press(key);
        }

        game.RunFrame();

        for (var i = keys.Length - 1; i >= 0; i--)
        {
            devices.Release(keys[i]);
        }

        game.Settle();
    }

    /// <summary>Has the player come to a control by keys.</summary>
    public void GoTo(Selectable control)
    {
        game.Settle();
        control.Select();
        game.RunFrame();

        // While they use a pointer nothing stays selected, but the first key leads back to it.
        if (!control.IsSelected)
        {
            Press(Key.Tab);
        }
    }

    public void Type(string text) => act(() => devices.Type(text));

    public void MoveMouse(float x, float y) => MoveMouse(new Vector2(x, y));

    public void MoveMouse(Vector2 position) => act(() => devices.MoveMouse(position));

    public void Scroll(float notches) => act(() => devices.Scroll(new Vector2(0, notches)));

    public void Click(float x, float y, PointerButton button = PointerButton.Left) => Click(new Vector2(x, y), button);

    /// <summary>Clicks the middle of what the component's object shows.</summary>
    public void Click(Component target, PointerButton button = PointerButton.Left)
    {
        game.Settle();
        Click(PointOf(target), button);
    }

    public void Click(Vector2 position, PointerButton button = PointerButton.Left)
    {
        MoveMouse(position);
        devices.Press(button);
        game.RunFrame();
        act(() => devices.Release(button));
    }

    /// <summary>Clicks whatever the scene is about to do, as people do who have aimed before.</summary>
    public void ClickAtOnce(Vector2 position)
    {
        devices.MoveMouse(position);
        game.RunFrame();
        devices.Press(PointerButton.Left);
        game.RunFrame();
        devices.Release(PointerButton.Left);
        game.RunFrame();
    }

    /// <summary>Clicks twice as quickly as people do, whatever has come there in between.</summary>
    /// <param name="position">Where.</param>
    /// <param name="pause">How many frames they take between the clicks.</param>
    public void DoubleClick(Vector2 position, int pause = 3)
    {
        MoveMouse(position);

        for (var click = 0; click < 2; click++)
        {
            devices.Press(PointerButton.Left);
            game.RunFrames(2);
            devices.Release(PointerButton.Left);
            game.RunFrames(pause);
        }

        game.Settle();
    }

    public void Drag(Component from, Component to)
    {
        game.Settle();
        Drag(PointOf(from), PointOf(to));
    }

    /// <summary>Drags in a few steps on the way.</summary>
    public void Drag(Vector2 from, Vector2 to, PointerButton button = PointerButton.Left)
    {
        const int steps = 4;
        MoveMouse(from);
        devices.Press(button);
        game.RunFrame();

        for (var i = 1; i <= steps; i++)
        {
            devices.MoveMouse(Vector2.Lerp(from, to, i / (float)steps));
            game.RunFrame();
        }

        act(() => devices.Release(button));
    }

    /// <summary>Taps the screen with a finger.</summary>
    public void Touch(float x, float y) => Touch(new Vector2(x, y));

    /// <param name="position">Where.</param>
    /// <param name="frames">How many more the finger rests there.</param>
    public void Touch(Vector2 position, int frames = 0)
    {
        game.Settle();
        devices.Touch(finger, TouchPhase.Began, position);
        game.RunFrames(1 + frames);
        devices.Touch(finger, TouchPhase.Ended, position);
        game.Settle();
    }

    /// <summary>Presses a button of a gamepad, which is plugged in first if there is none.</summary>
    public void Press(GamepadButton button)
    {
        var id = gamepad ?? PlugGamepad();
        game.Settle();
        game.RunFrames(button == GamepadButton.South ? look : 0);
        devices.Press(id, button);
        game.RunFrame();
        devices.Release(id, button);
        game.Settle();
    }

    /// <summary>Moves a stick or trigger and leaves it there.</summary>
    public void Tilt(GamepadAxis axis, float value)
    {
        var id = gamepad ?? PlugGamepad();
        act(() => devices.Move(id, axis, value));
    }

    public int PlugGamepad()
    {
        var id = devices.PlugGamepad();
        gamepad = id;
        game.Settle();
        return id;
    }

    public void UnplugGamepad()
    {
        if (gamepad is { } id)
        {
            gamepad = null;
            act(() => devices.UnplugGamepad(id));
        }
    }

    /// <summary>The middle of what the component's object shows, on the screen. Nobody can point at what is hidden.</summary>
    public Vector2 PointOf(Component target) => target.Object.ActiveInHierarchy
        ? ScreenPoints.PointOf(target.Transform, target.Transform is RectTransform rect ? rect.Rect.Center : default)
        : throw new InvalidOperationException($"{target.Object.Path} is hidden.");

    private void act(Action what)
    {
        game.Settle();
        what();
        game.Settle();
    }
}
