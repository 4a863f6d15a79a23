using System.Diagnostics.CodeAnalysis;

namespace vrk.core.input.presses;

public static class ClickUtil
{
    /// <summary>Whether a press is over that was short enough and stayed where it was.</summary>
    public static bool IsClick(Press press, IClickConfig config) =>
        press is { Up: { } up, Abandoned: false, Down: var down }
        && up.UnscaledTime - down.UnscaledTime < config.ClickTimeout
        && !IsSloppy(up.Position, down.Position, config.ClickSlop);

    /// <summary>Whether two points of the screen lie farther apart than that, in pixels.</summary>
    public static bool IsSloppy(Vector2 a, Vector2 b, float slop) => Vector2.DistanceSquared(a, b) > slop * slop;

    /// <summary>Whether a press is farther than that from where it began.</summary>
    public static bool IsSloppy(Press press, float slop)
    {
        ArgumentNullException.ThrowIfNull(press);
        return IsSloppy(press.Current.Position, press.Down.Position, slop);
    }

    /// <summary>Whether it is a finger or the left button of the mouse.</summary>
    public static bool IsPrimaryPress([NotNullWhen(true)] Press? press) =>
        press is TouchPress or MousePress { Button: MouseButton.LEFT };

    /// <inheritdoc cref="IsPrimaryPress(Press?)"/>
    public static bool IsPrimaryPress([NotNullWhen(true)] PressEvent? raised) => IsPrimaryPress(raised?.Press);

    public static bool IsDraggingVertically(Press press)
    {
        var way = press.Current.Position - press.Down.Position;
        return Math.Abs(way.Y) > Math.Abs(way.X);
    }
}
