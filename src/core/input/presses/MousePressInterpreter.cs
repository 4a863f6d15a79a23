namespace vrk.core.input.presses;

/// <summary>Follows the buttons of the mouse.</summary>
public sealed class MousePressInterpreter
{
    private readonly IMousePressProvider rule;
    private readonly Action updatePresses;
    private readonly MousePress?[] active = new MousePress?[(int)MouseButton.MIDDLE + 1];

    internal MousePressInterpreter(IMousePressProvider rule, Action updatePresses)
    {
        this.rule = rule;
        this.updatePresses = updatePresses;
    }

    /// <summary>Where the mouse is in this frame, pressed or not.</summary>
    internal InputSample Current { get; private set; }

    /// <summary>Begins a press.</summary>
    public static PressAction GetActionDown(MouseButton button, InputSample sample, Action updatePresses, ref MousePress? press)
    {
        press = new MousePress(button, sample, updatePresses);
        return new PressAction(press, Down: true);
    }

    /// <summary>Ends a press. Buttons also go up when another window takes the mouse; nobody means anything by that.</summary>
    public static PressAction GetActionUp(InputSample sample, ref MousePress? press)
    {
        var ended = press ?? throw new ArgumentNullException(nameof(press));
        ended.End(sample, abandoned: !Engine.Current.Input.HasFocus);
        press = null;
        return new PressAction(ended, Down: false);
    }

    /// <summary>Reads the buttons once per frame.</summary>
    /// <returns>Whether the mouse itself is in use.</returns>
    internal bool Sample(List<PressAction> actions)
    {
        var mouse = Engine.Current.Input.Mouse;
        var isUsed = mouse.Delta != default;
        var known = actions.Count;
        Current = InputUtil.GetSample(mouse.Position, mouse.ChangedAt, Current);

        for (var button = MouseButton.LEFT; button <= MouseButton.MIDDLE; button++)
        {
            ref var press = ref active[(int)button];
            rule.GetMouseActions(actions, button, Current, updatePresses, ref press);
            press?.Move(Current);
            isUsed |= press is not null;
        }

        return isUsed || actions.Count > known;
    }
}
