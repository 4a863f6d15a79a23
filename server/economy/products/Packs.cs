/*
 * Turns each priced pack of the customer's card set into a product that Shop can sell repeatedly.
 */
using vantrel.server.cards;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy.products;

/// <summary>Packs of each set, as many as anybody wants.</summary>
internal sealed class Packs : ProductKind
{
    public override int Place => 1;

    public override (string Section, string Category)? Category => ("Main", "Packs");

    /// <summary>
    /// IsKeptClosed makes Shop refuse orders that would open the pack at once. Ordering 3
    /// multiplies both copies and cost by 3.
    /// </summary>
    public override IEnumerable<Product> For(Customer customer) =>
        from belonging in customer.Set.Belongings
        where belonging is { Kind: BelongingKind.Pack, Price: not null }
        select new Product(belonging.ID, belonging.Price!.Value.Amount, [new Copies(belonging.ID, 1, IsTradable: false)]) { IsKeptClosed = true };
}
