using vantrel.server.cards;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;

namespace vantrel.server.economy.products;

/// <summary>
/// Ready-made decks, which then are among the player's own. Nobody pays for cards that they have, so each account has prices of its own: whoever
/// has all of them gets the deck for nothing.
/// </summary>
internal sealed class ReadyDecks : ProductKind
{
    public static readonly (string Section, string Category) Shelf = ("Main", "ThemeDecks");

    public override int Place => 2;

    public override (string Section, string Category)? Category => Shelf;

    public override IEnumerable<Product> For(Customer customer) => customer.Set.Decks.Select(deck => productOf(deck, customer));

    private static Product productOf(ThemeDeck deck, Customer customer)
    {
        var lacking = new Needs(customer.CountOf).LackingFor(deck).ToArray();
        var (hasIt, received) = (deck.IsStarter || customer.CountOf(deck.ProductID) > 0, null as SerializableDeck);
        var product = new Product(
            deck.ProductID, customer.Economy.GoldFor(lacking), [.. lacking.Select(static pile => new Copies(pile.Card.ID, pile.Count, IsTradable: true))])
        {
            IsForOnce = true,
            IsOwned = hasIt && lacking.Length == 0,
        };

        // Whoever has sold some of its cards since buys these alone.
        return hasIt ? product : product with
        {
            Contents = [new Copies(deck.ProductID, 1, IsTradable: false), .. product.Contents],
            Together = () => received = PlayerDecks.Receive(customer.Account, customer.Server.Cards, deck),
            News = () => DeckSaved.Of(received!, customer.Account, customer.Server.Cards),
        };
    }
}
