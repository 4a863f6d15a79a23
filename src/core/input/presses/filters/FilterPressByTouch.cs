/*
 * Compares two yes-or-no answers: Touch matches only a TouchPress, and Click matches whatever
 * isn't one.
 */
namespace vrk.core.input.presses.filters;

/// <summary>Only fingers count, or only the mouse.</summary>
public sealed class FilterPressByTouch : PressFilter
{
    [Authored]
    private PressType respondsTo;

    public enum PressType
    {
        Touch = 0,
        Click = 1,
    }

    public override bool Matches(Press item) => item is TouchPress == (respondsTo == PressType.Touch);
}
