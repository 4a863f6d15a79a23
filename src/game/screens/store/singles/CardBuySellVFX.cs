/*
 * Makes a light flash when the pending count of the shown card changes, in one colour for up and
 * another for down. dirtyUpdate compares the count with the last one and starts the timer; update
 * fades the glow while it runs.
 */
using vrk.engine.drawing;

namespace vantrel.store.singles;

/// <summary>Has a copy that comes or goes be seen.</summary>
public sealed class CardBuySellVFX : VersionedSubscriber<PendingCommerceData>
{
    private const float length = 0.35f;

    /// <summary>Lights up around the card.</summary>
    [Authored]
    private Group glow = null!;

    [Authored]
    private Panel light = null!;

    [Authored]
    private Color bought;

    [Authored]
    private Color sold;

    /// <summary>
    /// Null after a change of model, so the first count of a new card is noted without a flash.
    /// </summary>
    private int? delta;
    private float left;

    /// <summary>Whether the card had better stay a moment.</summary>
    public bool AnyAnimatorsBlocking => left > 0;

    public void CancelAnimation()
    {
        left = 0;
        glow.Opacity = 0;
    }

    protected override void modelChanged()
    {
        delta = null;
        CancelAnimation();
    }

    protected override void dirtyUpdate()
    {
        if (delta is { } before && Model!.PendingDelta != before)
        {
            light.Edge = Model.PendingDelta > before ? bought : sold;
            left = length;
        }

        delta = Model!.PendingDelta;
    }

    protected override void update()
    {
        base.update();

        if (left > 0)
        {
            left = Math.Max(0, left - Time.Delta);
            // Fades evenly: with 0.28 of 0.35 left, the opacity is 0.8.
            glow.Opacity = left / length;
        }
    }
}
