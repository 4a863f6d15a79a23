namespace vantrel.ui.selection;

/// <summary>Names the provider on its object to those who only know the object by what it is for.</summary>
public class DataForSubscriptionProvider : Component
{
    public SubscriptionProvider SubscriptionProvider => this.GetComponentOrThrow<SubscriptionProvider>();
}
