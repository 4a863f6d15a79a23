using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>
/// Answers all questions about what the player does with the devices, so that nobody else beside the event system asks the engine. Inputs
/// go by the names that they have in <see cref="Input"/>.
/// </summary>
public abstract class InputDetector : Component
{
    /// <summary>
    /// Whether hotkeys count. While they don't, it is as if the player never touched them; gamepads have no other buttons for the same, so
    /// theirs go on working.
    /// </summary>
    [Authored]
    public bool HotkeysEnabled;

    /// <summary>That of the present event system; null between screens.</summary>
    public static InputDetector? Current => EventSystem.Current is var events && events.Exists() ? events.GetComponent<InputDetector>() : null;

    public abstract IReadOnlyList<string> Buttons { get; }

    public abstract IReadOnlyList<string> Axes { get; }

    public abstract IReadOnlyList<string> Hotkeys { get; }

    public abstract int TouchCount { get; }

    /// <summary>Whether what the player does is meant for this window.</summary>
    public abstract bool HasFocus { get; }

    /// <summary>Whether a keyboard on the screen covers a part of it.</summary>
    public abstract bool IsScreenKeyboardShown { get; }

    public bool IsHotkey(string id)
    {
        for (var i = 0; i < Hotkeys.Count; i++)
        {
            if (Hotkeys[i] == id)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether the player has switched off the keys of an input.</summary>
    public bool IgnoresKeys(string id) => !HotkeysEnabled && IsHotkey(id);

    /// <summary>Whether a button went down in this frame.</summary>
    public bool ButtonWasPressed(string id) => counts(id) && InternalButtonWasPressed(id);

    /// <summary>Whether a button went up in this frame.</summary>
    public bool ButtonWasReleased(string id) => counts(id) && InternalButtonWasReleased(id);

    public bool ButtonIsDown(string id) => counts(id) && InternalButtonIsDown(id);

    public float GetAxisValue(string id) => counts(id) ? InternalGetAxisValue(id) : 0;

    public bool GetAnyButtonDown()
    {
        for (var i = Buttons.Count - 1; i >= 0; i--)
        {
            if (ButtonIsDown(Buttons[i]))
            {
                return true;
            }
        }

        return false;
    }

    public bool GetAnyAxisMoved()
    {
        for (var i = Axes.Count - 1; i >= 0; i--)
        {
            if (GetAxisValue(Axes[i]) != 0)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether anything touches the screen itself.</summary>
    public bool GetAnyTouchActive()
    {
        foreach (var touch in GetTouches())
        {
            if (touch.Kind != TouchKind.Remote)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether a button of the mouse went down in this frame.</summary>
    public bool GetAnyMouseButtonDown() =>
        GetMouseButtonDown(PointerButton.Left) || GetMouseButtonDown(PointerButton.Right) || GetMouseButtonDown(PointerButton.Middle);

    /// <summary>Whether a key on the keyboard is held.</summary>
    public abstract bool GetAnyKeyboardButtonPressed();

    /// <summary>Whether a key went down in this frame.</summary>
    public abstract bool GetKeyDown(Key key);

    /// <summary>Whether a key is held.</summary>
    public abstract bool GetKey(Key key);

    /// <summary>Whether a button of a gamepad went down in this frame.</summary>
    public abstract bool GetAnyGamepadButtonPressed();

    public abstract bool GetAnyGamepadAxisMoved();

    /// <summary>Whether the player does anything but move the mouse.</summary>
    public bool GetAnyUse() =>
        GetAnyMouseButtonDown() || GetAnyTouchActive() || GetAnyKeyboardButtonPressed() || GetAnyGamepadButtonPressed() || GetAnyGamepadAxisMoved();

    /// <summary>All that touches the screen. The next call fills the same list anew.</summary>
    public abstract List<Touch> GetTouches();

    public abstract Touch GetTouch(int index);

    public abstract Vector2 GetMousePosition();

    /// <summary>The way since the last frame.</summary>
    public abstract Vector2 GetMouseDelta();

    public bool GetMouseMoved() => GetMouseDelta() != default;

    /// <summary>When a button of the mouse changed in this frame, see <see cref="Mouse.ChangedAt"/>.</summary>
    public abstract double GetMouseChangeTime();

    /// <summary>Whether it is held.</summary>
    public abstract bool GetMouseButton(PointerButton button);

    /// <summary>Whether it went down in this frame.</summary>
    public abstract bool GetMouseButtonDown(PointerButton button);

    /// <summary>Whether it went up in this frame.</summary>
    public abstract bool GetMouseButtonUp(PointerButton button);

    public abstract Vector2 GetMouseScrollDelta();

    protected abstract bool InternalButtonWasPressed(string id);

    protected abstract bool InternalButtonWasReleased(string id);

    protected abstract bool InternalButtonIsDown(string id);

    protected abstract float InternalGetAxisValue(string id);

    /// <summary>Whether the player uses it on a gamepad.</summary>
    protected abstract bool InternalIsByGamepad(string id);

    private bool counts(string id) => !IgnoresKeys(id) || InternalIsByGamepad(id);
}
