/*
 * Puts the settings of a single ArcLayout into the scene. That layout holds the only copy of each
 * value, so every setter goes through its change, and LayoutArea reads items and places from the
 * same object.
 */
namespace vrk.core.ui.layout;

/// <inheritdoc cref="ArcLayout"/>
public sealed class ArcLayoutArea : LayoutArea
{
    /// <summary>
    /// With these values five items lie min(1, 5 / 5) = 1 apart, and ten lie 0.5 apart.
    /// </summary>
    private readonly ArcLayout hand = new() { Arc = 0.005f, MaxWidth = 5, MinGap = 1, Depth = 0.2f, FocusPoint = Vector3.UnitZ };

    /// <inheritdoc cref="ArcLayout.Arc"/>
    [Authored]
    public float Arc
    {
        get => hand.Arc;
        set => hand.Arc = value;
    }

    [Authored]
    public float MaxWidth
    {
        get => hand.MaxWidth;
        set => hand.MaxWidth = value;
    }

    /// <inheritdoc cref="ArcLayout.MinGap"/>
    [Authored]
    public float MinGap
    {
        get => hand.MinGap;
        set => hand.MinGap = value;
    }

    /// <inheritdoc cref="ArcLayout.Depth"/>
    [Authored]
    public float Depth
    {
        get => hand.Depth;
        set => hand.Depth = value;
    }

    /// <inheritdoc cref="ArcLayout.FocusPoint"/>
    [Authored]
    public Vector3 FocusPoint
    {
        get => hand.FocusPoint;
        set => hand.FocusPoint = value;
    }

    protected override ILayout layout => hand;
}
