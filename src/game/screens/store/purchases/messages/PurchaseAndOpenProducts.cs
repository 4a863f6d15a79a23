using vrk.core.archetypes;

namespace vantrel.store.purchases.messages;

/// <summary>Buys products and opens them.</summary>
[VrkJsonMessage]
public sealed class PurchaseAndOpenProducts
{
    /// <summary>The name of the currency that pays.</summary>
    [JsonName("purchaseType")]
    public string PurchaseType { get; init; } = "";

    [JsonName("productIDs")]
    public ArchetypeID[] ProductIDs { get; init; } = [];
}
