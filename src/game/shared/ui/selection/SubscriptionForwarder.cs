namespace vantrel.ui.selection;

/// <summary>Shows its data elsewhere in the scene too.</summary>
public class SubscriptionForwarder : Subscriber
{
    [Authored]
    private SubscriptionProvider forwardedProvider = null!;

    protected override void dataChanged() => forwardedProvider.Data = Data;
}
