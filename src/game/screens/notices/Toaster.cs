namespace vantrel.notices;

/// <summary>Where notices appear that go by themselves, one below the other.</summary>
public sealed class Toaster : Component
{
    /// <summary>For a quest that has come further.</summary>
    [Authored]
    public SubscriptionProvider ToastPrefab = null!;

    /// <summary>For a line of text.</summary>
    [Authored]
    public SubscriptionProvider ToastMessagePrefab = null!;

    /// <summary>For a line of text that says what couldn't be done.</summary>
    [Authored]
    public SubscriptionProvider RefusalPrefab = null!;
}
