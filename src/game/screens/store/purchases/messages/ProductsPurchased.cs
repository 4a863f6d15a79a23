using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.store.purchases.messages;

/// <summary>The purchase is complete. What was bought has come with <see cref="ProductsFulfilled"/>.</summary>
public sealed class ProductsPurchased : NetworkNotificationMessage
{
    [JsonName("invoiceID")]
    public string? InvoiceID { get; init; }

    [JsonName("items")]
    public List<Item> itemsPurchased { get; init; } = [];

    public override string ToString() => $"{nameof(ProductsPurchased)}, InvoiceId: {InvoiceID}, ItemsPurchased: [{string.Join(", ", itemsPurchased)}]";
}
