namespace vantrel.store.views;

/// <summary>Gives its data to templates inside that have providers of their own.</summary>
public sealed class PassDataOn : Subscriber
{
    [Authored]
    private SubscriptionProvider[] to = [];

    /// <summary>The kinds of products that the templates can show. Without any they get all data.</summary>
    [Authored]
    private ProductTypes[] only = [];

    protected override void dataChanged()
    {
        if (only.Length > 0 && !(Data!.TryGetOne<ProductData>()?.ProductType is { } type && only.Contains(type)))
        {
            return;
        }

        foreach (var provider in to)
        {
            provider.Data = Data;
        }
    }
}
