namespace vantrel.store.views;

/// <summary>Gives its data to templates inside that have providers of their own.</summary>
public sealed class PassDataOn : Subscriber
{
    [Authored]
    private SubscriptionProvider[] to = [];

    protected override void dataChanged()
    {
        foreach (var provider in to)
        {
            provider.Data = Data;
        }
    }
}
