using System.Diagnostics.CodeAnalysis;

namespace vrk.core.ui.space;

/// <summary>Which ways contents grow on a plane. Content files write it as two words, such as "positive fixed".</summary>
public readonly record struct Direction2(Direction X, Direction Y) : IParsable<Direction2>
{
    /// <param name="axis">0 for x, 1 for y.</param>
    public Direction this[int axis] => axis switch { 0 => X, _ => Y };

    public static Direction2 Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var direction) ? direction : throw new FormatException($"\"{text}\" is no Direction2.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Direction2 direction)
    {
        Span<Direction> axes = stackalloc Direction[2];
        var isRight = AxisUtil.TryParse(text, axes);
        direction = new Direction2(axes[0], axes[1]);
        return isRight;
    }
}
