using vantrel.server.cards;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy.products;

/// <summary>Gems for money. Nothing is really paid here, so clients ask the player before.</summary>
internal sealed class GemHeaps : ProductKind
{
    public override int Place => 9;

    public override (string Section, string Category)? Category => ("Gems", "Gems");

    public override IEnumerable<Product> For(Customer customer) =>
        from belonging in customer.Set.Belongings
        where belonging is { Kind: BelongingKind.Gems, Price: not null }
        select new Product(belonging.ID, 0, [new Money(Currency.Gems, belonging.Amount)]) { Money = belonging.Price!.Value.Amount };
}
