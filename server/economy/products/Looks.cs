/*
 * Offers one untradable copy of each belonging that has a price other than points and isn't a
 * pack, gems or an entry; Shop gathers these with the other kinds' products and sells them.
 */
using vantrel.server.cards;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy.products;

/// <summary>Portraits, card backs and whatever else players have one of.</summary>
internal sealed class Looks : ProductKind
{
    public override int Place => 3;

    public override (string Section, string Category)? Category => ("Main", "Totems");

    public override IEnumerable<Product> For(Customer customer) =>
        from belonging in customer.Set.Belongings
        where belonging is { Kind: not (BelongingKind.Pack or BelongingKind.Gems or BelongingKind.Entry), Price: { Unit: not PriceUnit.Points } }
        select new Product(belonging.ID, belonging.Price!.Value.Amount, [new Copies(belonging.ID, 1, IsTradable: false)])
        {
            // Shop turns down an order for two or more, and also an order for one once CountOf
            // finds a copy, tradable or not.
            IsForOnce = true,
            IsOwned = customer.CountOf(belonging.ID) > 0,

            // They have their first one.
            ClosedToNewcomers = belonging.Kind == BelongingKind.Totem ? "store.totemlocked" : null,
        };
}
