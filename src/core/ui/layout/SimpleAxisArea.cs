/*
 * Lets a SimpleAxisLayout be set up on a scene object; the properties pass straight through to the
 * row, which alone keeps the values.
 */
using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <inheritdoc cref="SimpleAxisLayout"/>
public sealed class SimpleAxisArea : LayoutArea
{
    private readonly SimpleAxisLayout row = new();

    [Authored]
    public Axis Axis
    {
        get => row.Axis;
        set => row.Axis = value;
    }

    /// <inheritdoc cref="SimpleAxisLayout.Align"/>
    [Authored]
    public Align Align
    {
        get => row.Align;
        set => row.Align = value;
    }

    [Authored]
    public float Gap
    {
        get => row.Gap;
        set => row.Gap = value;
    }

    /// <inheritdoc cref="SimpleAxisLayout.StartPadding"/>
    [Authored]
    public float StartPadding
    {
        get => row.StartPadding;
        // The row drops a value that is approximately the present one, so reading back can give
        // the old number.
        set => row.StartPadding = value;
    }

    /// <inheritdoc cref="SimpleAxisLayout.EndPadding"/>
    [Authored]
    public float EndPadding
    {
        get => row.EndPadding;
        set => row.EndPadding = value;
    }

    /// <summary>
    /// With a direction that scales to 0 the items' middles share one spot and Gap has no effect.
    /// </summary>
    [Authored]
    public Direction Direction
    {
        get => row.Direction;
        set => row.Direction = value;
    }

    protected override ILayout layout => row;
}
