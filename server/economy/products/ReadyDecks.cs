using vantrel.server.cards;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy.products;

/// <summary>Ready-made decks. Nobody pays for cards that they have, so each account has prices of its own.</summary>
internal sealed class ReadyDecks : ProductKind
{
    public static readonly (string Section, string Category) Shelf = ("Main", "ThemeDecks");

    private const int step = 100;

    public override int Place => 2;

    public override (string Section, string Category)? Category => Shelf;

    public override IEnumerable<Product> For(Customer customer) => customer.Set.Decks.Select(deck => productOf(deck, customer));

    private static Product productOf(ThemeDeck deck, Customer customer)
    {
        var lacking = deck.Cards
            .Where(pile => customer.Economy.CardPrices.ContainsKey(pile.Card.Rarity))
            .Select(pile => (pile.Card, Count: pile.Count - customer.CountOf(pile.Card.ID)))
            .Where(pile => pile.Count > 0)
            .ToArray();

        // Two shards are worth one gold.
        var gold = lacking.Sum(pile => customer.Economy.CardPrices[pile.Card.Rarity] * pile.Count) / 2;
        Change[] itself = customer.CountOf(deck.ProductID) > 0 ? [] : [new Copies(deck.ProductID, 1, IsTradable: false)];
        return new Product(deck.ProductID, (gold + step - 1) / step * step, [.. itself, .. lacking.Select(pile => new Copies(pile.Card.ID, pile.Count, IsTradable: false))])
        {
            IsForOnce = true,
            IsOwned = lacking.Length == 0,
        };
    }
}
