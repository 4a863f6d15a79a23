namespace vantrel.notices;

/// <summary>Where notices appear that go by themselves, one below the other.</summary>
public sealed class Toaster : Component
{
    /// <summary>For a line of text.</summary>
    [Authored]
    public SubscriptionProvider ToastMessagePrefab = null!;
}
