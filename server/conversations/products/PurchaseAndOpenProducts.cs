using vantrel.server.accounts;
using vantrel.server.conversations.collection;
using vantrel.server.sessions;

namespace vantrel.server.conversations.products;

/// <summary>Buys something and has at once what is in it.</summary>
internal sealed class PurchaseAndOpenProducts : Purchase
{
    protected override bool Opens => true;

    protected override void HandOver(Session session, Account account, Guid invoice, Item[] items) => session.Send(new ProductsOpened(
        account.ID, items, Array.ConvertAll(ProductIDs, static id => new Item(id, IsTradable: false)), new() { ["DecrementItemCount"] = false }));
}

/// <param name="Products">What was opened.</param>
/// <param name="AdditionalData">
/// What else there is to know: whether the products were never in the collection, so that they don't leave it either, how many shards came, and
/// which notification clients acknowledge once the player has seen the best card.
/// </param>
internal sealed record ProductsOpened(Guid AccountID, Item[] Items, Item[] Products, Dictionary<string, object> AdditionalData);
