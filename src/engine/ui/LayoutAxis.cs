namespace vrk.engine.ui;

public enum LayoutAxis
{
    Horizontal,
    Vertical,
}

/// <summary>In which directions something applies, written "width", "height" or "width height" in content files.</summary>
[Flags]
public enum Axes
{
    None = 0,
    Width = 1,
    Height = 2,
    Both = Width | Height,
}

internal static class AxesExtensions
{
    public static bool Has(this Axes axes, LayoutAxis axis) => ((int)axes & (1 << (int)axis)) != 0;
}
