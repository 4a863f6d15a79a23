using vantrel.server.cards;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy.products;

/// <summary>Looks for those who do something for others. Only the points that they get for it buy these.</summary>
internal sealed class CommunityGoods : ProductKind
{
    public override int Place => 10;

    public override (string Section, string Category)? Category => ("Community", "CommunityVanity");

    public override IEnumerable<Product> For(Customer customer) =>
        from belonging in customer.Set.Belongings
        where belonging.Price is { Unit: PriceUnit.Points }
        select new Product(belonging.ID, 0, [new Copies(belonging.ID, 1, IsTradable: false)])
        {
            Points = belonging.Price!.Value.Amount,
            IsForOnce = true,
            IsOwned = customer.CountOf(belonging.ID) > 0,
        };
}
