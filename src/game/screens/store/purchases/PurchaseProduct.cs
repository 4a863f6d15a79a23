using vantrel.store.purchases.messages;
using vrk.core.archetypes;

namespace vantrel.store.purchases;

/// <summary>Buys a product that stays in the collection until the player opens it.</summary>
/// <param name="archetypeId">The product's.</param>
/// <param name="purchaseType">The name of the currency that pays.</param>
public sealed class PurchaseProduct(ArchetypeID archetypeId, string purchaseType)
    : TransactionRequest<ProductsPurchased, ProductPurchaseFailure>(TransactionType.PurchaseProduct)
{
    protected override void sendRequest() => Session.Write(new PurchaseProducts { PurchaseType = purchaseType, ProductIDs = [archetypeId] });

    protected override string getErrorMessage(ProductPurchaseFailure message) => message.Error.DisplayText;
}
