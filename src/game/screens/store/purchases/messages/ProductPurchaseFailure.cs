namespace vantrel.store.purchases.messages;

/// <summary>Nothing was bought, and nothing paid.</summary>
public sealed class ProductPurchaseFailure : NetworkMessageEvent
{
    [JsonName("error")]
    public LocalizableTextVariables Error { get; init; } = new("");
}
