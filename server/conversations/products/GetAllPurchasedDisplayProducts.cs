/*
 * Answers with the IDs of those products that the player already owns, out of all that the shop
 * has for them. Reading the products and sending the message happen inside one Together call on
 * the account's database.
 */
using vantrel.server.accounts;
using vantrel.server.economy.products;
using vantrel.server.sessions;

namespace vantrel.server.conversations.products;

/// <summary>Asks what the player has of all that can be had once.</summary>
internal sealed class GetAllPurchasedDisplayProducts : Request
{
    protected override void Answer(Session session, Account account) => account.Database.Together(
        () => session.Send(AllPurchasedDisplayProducts.Of(session.Server.Shop.ProductsFor(account))));
}

internal sealed record AllPurchasedDisplayProducts(Guid[] DisplayProducts)
{
    public static AllPurchasedDisplayProducts Of(IEnumerable<Product> products) =>
        new([.. products.Where(product => product.IsOwned).Select(product => product.ID)]);
}
