using vantrel.store.purchases.messages;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.store.purchases;

/// <summary>Buys a product, and the player has at once what is in it.</summary>
/// <param name="archetypeId">The product's.</param>
/// <param name="purchaseType">The name of the currency that pays.</param>
public sealed class PurchaseAndOpen(ArchetypeID archetypeId, string purchaseType)
    : TransactionRequest<ProductsOpened, ProductPurchaseFailure>(TransactionType.PurchaseProduct)
{
    protected override void sendRequest() => Session.Write(new PurchaseAndOpenProducts { PurchaseType = purchaseType, ProductIDs = [archetypeId] });

    /// <summary>A chest may be opened meanwhile.</summary>
    protected override bool isAnswer(ProductsOpened message) => Array.Exists(message.Products, product => archetypeId.Equals(product.ArchetypeID));

    protected override string getErrorMessage(ProductPurchaseFailure message) => message.Error.DisplayText;
}
