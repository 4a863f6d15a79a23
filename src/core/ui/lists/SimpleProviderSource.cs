namespace vrk.core.ui.lists;

/// <summary>Shows data objects with copies of one template, below its own object.</summary>
public class SimpleProviderSource : Component, IProviderSource<SubscriptionProvider, DataComposition>
{
    [Authored]
    private SubscriptionProvider template = null!;

    // Each keeps its own size: that of the whole list would be none for a row.
    public SubscriptionProvider Acquire(DataComposition datum) =>
        GameObjectUtil.InstantiateWithDataComposition(template, Transform, datum, autoMatchRectSizeDeltas: false);

    public void Release(SubscriptionProvider instance) => GameObjectUtil.Destroy(instance.Object);
}
