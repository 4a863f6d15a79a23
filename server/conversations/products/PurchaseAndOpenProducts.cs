using vantrel.server.accounts;
using vantrel.server.conversations.collection;
using vantrel.server.sessions;

namespace vantrel.server.conversations.products;

/// <summary>Buys something and has at once what is in it.</summary>
internal sealed class PurchaseAndOpenProducts : Request
{
    /// <inheritdoc cref="PurchaseProducts.PurchaseType"/>
    public required string PurchaseType { get; init; }

    public required Guid[] ProductIDs { get; init; }

    public override object Refuse(string reason) => new ProductPurchaseFailure(reason);

    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Shop.Sell(session, account, PurchaseType, ProductIDs, opens: true, answer) is { } reason)
        {
            session.Send(new ProductPurchaseFailure(reason));
        }

        void answer(Guid invoice, Item[] items) => session.Send(new ProductsOpened(
            account.ID, items, Array.ConvertAll(ProductIDs, id => new Item(id, IsTradable: false)), new() { ["DecrementItemCount"] = false }));
    }
}

/// <param name="Products">What was opened.</param>
/// <param name="AdditionalData">
/// What else there is to know: whether the products were never in the collection, so that they don't leave it either, and how many shards came.
/// </param>
internal sealed record ProductsOpened(Guid AccountID, Item[] Items, Item[] Products, Dictionary<string, object> AdditionalData);
