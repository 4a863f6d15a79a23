/*
 * Shows the mark according to SeenProducts when a product comes, then waits until the dialog's
 * chosen data is this product's.
 */
using vantrel.store.purchases;

namespace vantrel.store.views;

/// <summary>Marks a product until the player has had a look at it.</summary>
public sealed class NewProductMark : Subscriber<ProductData>
{
    [Authored]
    private SceneObject mark = null!;

    private ConfirmPurchaseDialog chosen = null!;

    protected override void start() => chosen = Finder.FindOrThrow<ConfirmPurchaseDialog>();

    protected override void modelChanged() => mark.SetActive(SeenProducts.IsNew(Model!.ArchetypeID));

    protected override void update()
    {
        // Hiding the mark ends this check, so See is called once per marking.
        if (mark.ActiveSelf && chosen.Chosen == Data)
        {
            SeenProducts.See(Model!.ArchetypeID);
            mark.SetActive(false);
        }
    }
}
