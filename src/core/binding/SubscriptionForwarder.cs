namespace vrk.core.binding;

/// <summary>Shows its data elsewhere in the scene too.</summary>
public class SubscriptionForwarder : Subscriber
{
    [Authored]
    private SubscriptionProvider forwardedProvider = null!;

    protected override void dataChanged() => forwardedProvider.Data = Data;
}

/// <summary>Names the provider on its object to those who only know the object by what it is for.</summary>
public class DataForSubscriptionProvider : Component
{
    public SubscriptionProvider SubscriptionProvider => this.GetComponentOrThrow<SubscriptionProvider>();
}
