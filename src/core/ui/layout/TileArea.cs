/*
 * Lets a TileLayout be set up on a scene object; the properties hold nothing themselves but read
 * and write the layout.
 */
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.ui.layout;

/// <inheritdoc cref="TileLayout"/>
public sealed class TileArea : LayoutArea
{
    /// <summary>
    /// TileLayout takes 0 in MaxSize as no limit, so rows break at a width of 1 while their number
    /// may grow. Cells 0.3 wide without borders go three to a row: 3 * 0.3 + 2 * 0.01 = 0.92, and a
    /// fourth would need 1.23.
    /// </summary>
    private readonly TileLayout tiles = new() { Gap = new Vector2(0.01f), MaxSize = Vector2.UnitX };

    [Authored]
    public TileLayout.Modes Mode
    {
        get => tiles.Mode;
        set => tiles.Mode = value;
    }

    [Authored]
    public Vector2 Gap
    {
        get => tiles.Gap;
        set => tiles.Gap = value;
    }

    /// <inheritdoc cref="TileLayout.Border"/>
    [Authored]
    public Edges Border
    {
        get => tiles.Border;
        set => tiles.Border = value;
    }

    /// <inheritdoc cref="TileLayout.MaxSize"/>
    [Authored]
    public Vector2 MaxSize
    {
        get => tiles.MaxSize;
        set => tiles.MaxSize = value;
    }

    /// <inheritdoc cref="TileLayout.Alignment"/>
    [Authored]
    public Align2 Alignment
    {
        get => tiles.Alignment;
        set => tiles.Alignment = value;
    }

    /// <inheritdoc cref="TileLayout.LayoutDirection"/>
    [Authored]
    public Direction2 LayoutDirection
    {
        get => tiles.LayoutDirection;
        set => tiles.LayoutDirection = value;
    }

    protected override ILayout layout => tiles;
}
