namespace vrk.core.ui.layout;

/// <inheritdoc cref="ContextAndDepthArcLayout"/>
public sealed class ContextAndDepthArcLayoutArea : LayoutArea
{
    private readonly ContextAndDepthArcLayout carousel = new() { Arc = 0.005f, Depth = 0.2f };

    /// <inheritdoc cref="ContextAndDepthArcLayout.Arc"/>
    [Authored]
    public float Arc
    {
        get => carousel.Arc;
        set => carousel.Arc = value;
    }

    /// <inheritdoc cref="ContextAndDepthArcLayout.Depth"/>
    [Authored]
    public float Depth
    {
        get => carousel.Depth;
        set => carousel.Depth = value;
    }

    /// <inheritdoc cref="ContextAndDepthArcLayout.Gap"/>
    [Authored]
    public float Gap
    {
        get => carousel.Gap;
        set => carousel.Gap = value;
    }

    /// <summary>Stays within the items there are; −1 when it is set while there are none.</summary>
    public int SelectedIndex
    {
        get => carousel.SelectedIndex;
        set => carousel.SelectedIndex = Math.Min(Math.Max(0, value), Items.Count - 1);
    }

    protected override ILayout layout => carousel;
}
