namespace vrk.engine.ui;

/// <summary>Where something lies in a space that is larger: "top left", "right", "center".</summary>
[Flags]
public enum Alignment
{
    Center = 0,
    Left = 1,
    Right = 2,
    Top = 4,
    Bottom = 8,
}

internal static class AlignmentExtensions
{
    /// <summary>The part of the free space that lies before the thing, from the left or from the top.</summary>
    public static float Before(this Alignment alignment, LayoutAxis axis)
    {
        var (first, last) = axis == LayoutAxis.Horizontal ? (Alignment.Left, Alignment.Right) : (Alignment.Top, Alignment.Bottom);
        return (alignment & (first | last)) is var sides && sides == first ? 0 : sides == last ? 1 : 0.5f;
    }
}
