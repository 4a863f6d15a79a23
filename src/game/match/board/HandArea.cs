/*
 * Lets a HandLayout be set up and used as an area of the board: it owns one, gives it to
 * LayoutArea and passes its properties straight through. The values live only in the HandLayout,
 * so those that HandBesideInfluence writes each frame go through its change method too.
 */
using vrk.core.ui.layout;

namespace vantrel.match.board;

/// <inheritdoc cref="HandLayout"/>
public sealed class HandArea : LayoutArea
{
    private readonly HandLayout hand = new();

    /// <inheritdoc cref="HandLayout.Step"/>
    [Authored]
    public float Step
    {
        get => hand.Step;
        set => hand.Step = value;
    }

    /// <inheritdoc cref="HandLayout.MaxWidth"/>
    [Authored]
    public float MaxWidth
    {
        get => hand.MaxWidth;
        set => hand.MaxWidth = value;
    }

    /// <inheritdoc cref="HandLayout.MiddleWidth"/>
    [Authored]
    public float MiddleWidth
    {
        get => hand.MiddleWidth;
        set => hand.MiddleWidth = value;
    }

    /// <inheritdoc cref="HandLayout.LeastScale"/>
    [Authored]
    public float LeastScale
    {
        get => hand.LeastScale;
        set => hand.LeastScale = value;
    }

    /// <inheritdoc cref="HandLayout.Turn"/>
    [Authored]
    public float Turn
    {
        get => hand.Turn;
        set => hand.Turn = value;
    }

    /// <inheritdoc cref="HandLayout.Gap"/>
    [Authored]
    public float Gap
    {
        get => hand.Gap;
        set => hand.Gap = value;
    }

    /// <summary>
    /// Has to be the instance that the properties write to, or their values would have no effect on
    /// the cards.
    /// </summary>
    protected override ILayout layout => hand;
}
