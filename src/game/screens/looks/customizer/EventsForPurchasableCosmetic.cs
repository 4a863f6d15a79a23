/*
 * Invokes onPurchasable for a product that is Purchaseable and of which the collection holds none,
 * and onNotPurchasable in all other cases.
 */
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.collection;
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Says whether the player could buy something that they don't have.</summary>
public sealed class EventsForPurchasableCosmetic : VersionedSubscriber<ProductData>
{
    [Authored]
    private SceneEvent onPurchasable = new();

    [Authored]
    private SceneEvent onNotPurchasable = new();

    private Collection collection = null!;

    /// <summary>
    /// Includes the collection, so that a change in what the player owns counts like a change of
    /// the product itself.
    /// </summary>
    protected override ulong version => base.version + collection.Version;

    protected override void start() => collection = Collection.Find();

    protected override void dataChanged()
    {
        if (!Data!.Has<ProductData>())
        {
            onNotPurchasable.Invoke();
        }
    }

    protected override void dirtyUpdate() =>
        (Data!.Has<ProductData>() && Model!.Purchaseable && collection.GetTotalCount(Model.ArchetypeID) == 0 ? onPurchasable : onNotPurchasable).Invoke();
}
