using vantrel.server.cards;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy.products;

/// <summary>
/// Ready-made decks, which then are among the player's own. Nobody pays for cards that they have, so each account has prices of its own: whoever
/// has all of them gets the deck for nothing.
/// </summary>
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
        var (hasIt, received) = (deck.IsStarter || customer.CountOf(deck.ProductID) > 0, null as SerializableDeck);
        var product = new Product(
            deck.ProductID, (gold + step - 1) / step * step, [.. lacking.Select(pile => new Copies(pile.Card.ID, pile.Count, IsTradable: false))])
        {
            IsForOnce = true,
            IsOwned = hasIt && lacking.Length == 0,
        };

        // Whoever has sold some of its cards since buys these alone.
        return hasIt ? product : product with
        {
            Contents = [new Copies(deck.ProductID, 1, IsTradable: false), .. product.Contents],
            Together = () =>
            {
                received = PlayerDecks.Receive(customer.Account, customer.Server.Cards, deck);
                customer.Server.Quests.NoteBought(customer.Account, deck);
            },
            News = () => DeckSaved.Of(received!, customer.Account, customer.Server.Cards),
        };
    }
}
