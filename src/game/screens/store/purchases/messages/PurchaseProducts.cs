using vrk.core.archetypes;

namespace vantrel.store.purchases.messages;

/// <summary>Buys products that then lie in the collection.</summary>
[VrkJsonMessage]
public sealed class PurchaseProducts
{
    /// <summary>The name of the currency that pays.</summary>
    [JsonName("purchaseType")]
    public string PurchaseType { get; init; } = "";

    /// <summary>The same one several times for several of it.</summary>
    [JsonName("productIDs")]
    public ArchetypeID[] ProductIDs { get; init; } = [];
}
