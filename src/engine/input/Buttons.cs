namespace vrk.engine.input;

/// <summary>
/// The state of numbered buttons for one frame. A button that went down and up between two frames reads as both, and as
/// not held.
/// </summary>
internal sealed class Buttons(int count)
{
    private readonly State[] states = new State[count];

    [Flags]
    private enum State : byte
    {
        Held = 1,
        WentDown = 2,
        WentUp = 4,
    }

    public int HeldCount { get; private set; }

    public bool AnyWentDown { get; private set; }

    /// <summary>Whether any button changed in this frame.</summary>
    public bool Changed { get; private set; }

    public bool IsHeld(int button) => (states[button] & State.Held) != 0;

    public bool WentDown(int button) => (states[button] & State.WentDown) != 0;

    public bool WentUp(int button) => (states[button] & State.WentUp) != 0;

    public void BeginFrame()
    {
        if (!Changed)
        {
            return;
        }

        Changed = AnyWentDown = false;

        foreach (ref var state in states.AsSpan())
        {
            state &= State.Held;
        }
    }

    /// <summary>Ignores a button that is in that state already: systems repeat themselves.</summary>
    public void Set(int button, bool held)
    {
        if (IsHeld(button) == held)
        {
            return;
        }

        Changed = true;
        AnyWentDown |= held;
        HeldCount += held ? 1 : -1;
        states[button] = held ? states[button] | State.Held | State.WentDown : (states[button] & ~State.Held) | State.WentUp;
    }

    public void ReleaseAll()
    {
        for (var button = 0; HeldCount > 0; button++)
        {
            Set(button, held: false);
        }
    }
}
