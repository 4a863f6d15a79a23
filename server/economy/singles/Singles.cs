using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy.singles;

/// <summary>Trades single cards for shards.</summary>
internal sealed class Singles(LocalServer server)
{
    /// <summary>More than anybody needs at once. It keeps what a purchase costs countable.</summary>
    private const int most = 1_000;

    private Economy economy => server.Content.Get<Economy>();

    /// <returns>What the player got; null with what they lack, or without if something isn't for sale.</returns>
    public (IReadOnlyList<Copies>? Bought, int Missing) Buy(Account account, IReadOnlyDictionary<Guid, int> cards)
    {
        if (priceOf(cards, economy.CardPrices) is not { } price)
        {
            return (null, 0);
        }

        Copies[] bought = [.. cards.Select(card => new Copies(card.Key, card.Value, IsTradable: true))];
        var outcome = server.Ledger.Enter(account, $"cards {Guid.NewGuid()}", "Bought cards", [new Money(Currency.Shards, -price), .. bought]);
        return outcome.Missing is [var lack, ..] ? (null, lack.Amount) : (bought, 0);
    }

    /// <returns>What the player gave; null if they have not so many to sell.</returns>
    public IReadOnlyList<Copies>? Sell(Account account, IReadOnlyDictionary<Guid, int> cards) => account.Database.Together(() =>
    {
        var owned = Ownership.Of(account, server.Cards);

        // Cards that came with a deck or were there from the start were never paid for.
        if (priceOf(cards, economy.SalePrices) is not { } price || cards.Any(card => owned.GetValueOrDefault(card.Key).Tradable < card.Value))
        {
            return null;
        }

        Copies[] sold = [.. cards.Select(card => new Copies(card.Key, -card.Value, IsTradable: true))];

        // The answer has the cards: clients wait for it.
        return server.Ledger.Enter(account, $"sale {Guid.NewGuid()}", "Sold cards", [new Money(Currency.Shards, price), .. sold], isAnswered: true).IsRefused ? null : sold;
    });

    /// <summary>None if one of them has no price, or no sensible number.</summary>
    private int? priceOf(IReadOnlyDictionary<Guid, int> cards, IReadOnlyDictionary<Rarity, int> prices)
    {
        var sum = 0;

        foreach (var (id, count) in cards)
        {
            if (count is < 1 or > most || server.Cards.Set.Cards.FirstOrDefault(card => card.ID == id) is not { } card || !prices.TryGetValue(card.Rarity, out var price))
            {
                return null;
            }

            sum = checked(sum + (price * count));
        }

        return cards.Count is 0 or > most ? null : sum;
    }
}
