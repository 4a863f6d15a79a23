/*
 * Lets the settings of a PileLayout be authored on a scene object, keeping no copy: the properties
 * read and write the layout itself.
 */
using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <inheritdoc cref="PileLayout"/>
public sealed class PileArea : LayoutArea
{
    /// <summary>
    /// A new PileLayout has a MaxSize of zero, which leaves items no room, so the pile starts with
    /// one unit on each axis.
    /// </summary>
    private readonly PileLayout pile = new() { MaxGap = new Vector3(0.01f), MaxSize = Vector3.One };

    [Authored]
    public Align3 Alignment
    {
        get => pile.Alignment;
        set => pile.Alignment = value;
    }

    [Authored]
    public Direction3 Direction
    {
        get => pile.LayoutDirection;
        set => pile.LayoutDirection = value;
    }

    [Authored]
    public Vector3 MaxGap
    {
        get => pile.MaxGap;
        set => pile.MaxGap = value;
    }

    /// <inheritdoc cref="PileLayout.MaxSize"/>
    [Authored]
    public Vector3 MaxSize
    {
        get => pile.MaxSize;
        set => pile.MaxSize = value;
    }

    protected override ILayout layout => pile;
}
