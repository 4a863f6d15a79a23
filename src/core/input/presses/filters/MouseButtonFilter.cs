/*
 * Turns the button's number into a single bit, so button 2 gives 1 << 2 = 4, and looks for it in
 * the authored flags.
 */
namespace vrk.core.input.presses.filters;

/// <summary>Only some buttons of the mouse count.</summary>
public sealed class MouseButtonFilter : PressFilter
{
    [Authored]
    private MouseButtonFlags mouseFlags;

    [Flags]
    public enum MouseButtonFlags
    {
        None = 0,
        Left = 1,
        Right = 2,
        Middle = 4,
    }

    public override bool Matches(Press item) =>
        item is MousePress { Button: var button } && mouseFlags.HasFlag((MouseButtonFlags)(1 << (int)button));
}
