/*
 * Drives one product on the counter from frame to frame. modelChanged records whether the product
 * already counts as purchased, and update compares this record with the provider, so that hop runs
 * only for a purchase that comes in while the product is shown. The animator's flag follows the
 * dialog's choice in the same update.
 */
using System.Collections;
using System.Numerics;
using vantrel.store.purchases;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.store.stall;

/// <summary>Something on the counter. It stands out while it is the chosen one, and hops over to the player who buys it.</summary>
public sealed class StallItem : Subscriber<ProductData>
{
    private const float hopTime = 0.3f;
    private const float hopHeight = 160;

    [Authored]
    private Group goods = null!;

    private Animator animator = null!;
    private ConfirmPurchaseDialog chosen = null!;
    private ProductProvider products = null!;
    private bool isOwned;

    protected override void start()
    {
        animator = this.GetComponentOrThrow<Animator>();
        chosen = Finder.FindOrThrow<ConfirmPurchaseDialog>();
        products = Finder.FindOrThrow<ProductProvider>();
    }

    protected override void modelChanged() => isOwned = products.ProductPurchased(Model!.ArchetypeID);

    protected override void update()
    {
        animator.SetBool("Chosen", Data is not null && chosen.Chosen == Data);

        if (Model is not null && products.ProductPurchased(Model.ArchetypeID) != isOwned)
        {
            isOwned = !isOwned;

            if (isOwned)
            {
                StartTask(hop());
            }
        }
    }

    private IEnumerator hop()
    {
        var place = (RectTransform)goods.Transform;
        var home = place.AnchoredPosition;
        // An offset in world units. AnchoredPosition counts in the parent's units, hence the
        // division by its scale below.
        var way = chosen.Place - place.Position;
        var scale = place.Parent!.LossyScale;

        // Whoever turns to other goods meanwhile finds it whole when they come back.
        try
        {
            for (var time = 0f; time < hopTime; time += Time.Delta)
            {
                var part = time / hopTime;
                // Halfway, part is 0.5 and the sine 1: the goods are half the way across, 160
                // units above the straight line, at an opacity of 0.75.
                place.AnchoredPosition = home + new Vector2(way.X / scale.X * part, (way.Y / scale.Y * part) + (hopHeight * MathF.Sin(part * MathF.PI)));
                goods.Opacity = 1 - (part * part);
                yield return null;
            }

            // Another one of its kind stays on the counter.
            place.AnchoredPosition = home;

            // The opacity is near 0 here, so fading in takes about another 0.3 seconds.
            while (goods.Opacity < 1)
            {
                goods.Opacity = Math.Min(1, goods.Opacity + (Time.Delta / hopTime));
                yield return null;
            }
        }
        finally
        {
            (place.AnchoredPosition, goods.Opacity) = (home, 1);
        }
    }
}
