using System.Diagnostics.CodeAnalysis;

namespace vrk.core.ui.space;

/// <summary>Which ways contents grow in space. Content files write it as three words, such as "positive fixed fixed".</summary>
public readonly record struct Direction3(Direction X, Direction Y, Direction Z) : IParsable<Direction3>
{
    /// <param name="axis">0 for x, 1 for y, 2 for z.</param>
    public Direction this[int axis] => axis switch { 0 => X, 1 => Y, _ => Z };

    public static Direction3 Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var direction) ? direction : throw new FormatException($"\"{text}\" is no Direction3.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Direction3 direction)
    {
        Span<Direction> axes = stackalloc Direction[3];
        var isRight = AxisUtil.TryParse(text, axes);
        direction = new Direction3(axes[0], axes[1], axes[2]);
        return isRight;
    }
}
