namespace vantrel.match.board;

/// <summary>Has the hand begin beside the player's influence, of however many colours that is.</summary>
public sealed class HandBesideInfluence : Component
{
    [Authored]
    private HandArea hand = null!;

    [Authored]
    private RectTransform influence = null!;

    /// <summary>How wide influence may be before a full hand makes way.</summary>
    [Authored]
    private float room;

    /// <summary>How wide a step of one is in the hand, measured as influence is.</summary>
    [Authored]
    private float unit = 1;

    private float maxWidth;
    private float middleWidth;

    protected override void OnStarted() => (maxWidth, middleWidth) = (hand.MaxWidth, hand.MiddleWidth);

    protected override void OnFrame()
    {
        var excess = MathF.Max(0, influence.Rect.Width - room) / unit;

        // The last card stays where it is.
        (hand.MaxWidth, hand.MiddleWidth) = (maxWidth - excess, middleWidth - (2 * excess));
    }
}
