namespace vantrel.store.views;

/// <summary>Tells of each product that comes whether it is for sale.</summary>
public sealed class EventsForPurchasable : Subscriber<ProductData>
{
    [Authored]
    private SceneEvent onPurchasable { get; } = new();

    [Authored]
    private SceneEvent onNotPurchasable { get; } = new();

    protected override void modelChanged() => (Model!.Purchaseable ? onPurchasable : onNotPurchasable).Invoke();
}
