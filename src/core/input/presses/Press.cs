namespace vrk.core.input.presses;

/// <summary>
/// A button of the mouse or a finger from when it goes down until it goes up. It is one and the same object all the time, so
/// it can be kept and compared.
/// </summary>
/// <param name="down">Where it began.</param>
/// <param name="update">Has the <see cref="InputManager"/> read this frame's input, unless it has done so.</param>
public abstract class Press(InputSample down, Action update)
{
    private InputSample current = down;
    private bool isOver;

    public InputSample Down { get; } = down;

    /// <summary>The latest sample; once the press is over, that of its end.</summary>
    public InputSample Current
    {
        get
        {
            update();
            return current;
        }
    }

    /// <summary>Null while it is down.</summary>
    public InputSample? Up
    {
        get
        {
            update();
            return isOver ? current : null;
        }
    }

    /// <summary>
    /// Whether it ended although the player didn't let go: another window came to the front, the system took the finger or
    /// the scene changed. Nothing is clicked or dropped then, and what was dragged goes back.
    /// </summary>
    public bool Abandoned { get; private set; }

    /// <inheritdoc cref="Touch.IsResting"/>
    public bool IsResting { get; internal set; }

    /// <summary>Whether nobody hears of it, since the player can't have meant what it began on.</summary>
    internal bool IsHasty { get; set; }

    /// <summary>What was last read, without reading anew.</summary>
    internal InputSample Last => current;

    internal void Move(in InputSample sample)
    {
        refuseWhenOver();
        current = sample;
    }

    internal void End(in InputSample sample, bool abandoned)
    {
        refuseWhenOver();
        current = sample;
        isOver = true;
        Abandoned = abandoned;
    }

    private void refuseWhenOver()
    {
        if (isOver)
        {
            throw new InvalidOperationException("Press is over.");
        }
    }
}

public sealed class MousePress(MouseButton button, InputSample down, Action update) : Press(down, update)
{
    public MouseButton Button { get; } = button;
}

public sealed class TouchPress(int fingerID, InputSample down, Action update) : Press(down, update)
{
    /// <summary>Tells fingers apart while they are down.</summary>
    public int FingerID { get; } = fingerID;
}
