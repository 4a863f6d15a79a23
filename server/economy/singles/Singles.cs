using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.conversations.singles;
using vantrel.server.economy.ledger;
using vantrel.server.matches.state;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.economy.singles;

/// <summary>Trades single cards for shards.</summary>
internal sealed class Singles(LocalServer server)
{
    /// <summary>More than anybody needs at once. It keeps what a purchase costs countable.</summary>
    private const int most = 1_000;

    private Economy economy => server.Content.Get<Economy>();

    /// <returns>Why nothing was bought; null if it was.</returns>
    public LocalizableText? Buy(Session session, Account account, IReadOnlyDictionary<Guid, int> cards)
    {
        if (priceOf(cards, economy.CardPrices, isSale: false) is not { } price)
        {
            return "store.notforsale";
        }

        if (isNews(session, seen => priceOf(cards, seen.CardPrices, isSale: false) == price))
        {
            return "store.newprice";
        }

        Copies[] bought = [.. cards.Select(card => new Copies(card.Key, card.Value, IsTradable: true))];
        var outcome = server.Ledger.Enter(account, $"cards {Guid.NewGuid()}", "Bought cards", [new Money(Currency.Shards, -price), .. bought]);
        return outcome.Missing is [var lack, ..] ? LocalizableText.With("store.needshards", "[missing]", lack.Amount) : null;
    }

    /// <param name="answer">Hears what the player gave, after the new balance.</param>
    /// <returns>Why nothing was sold; null if it was.</returns>
    public LocalizableText? Sell(Session session, Account account, IReadOnlyDictionary<Guid, int> cards, Action<IReadOnlyList<Copies>> answer) =>
        account.Database.Together<LocalizableText?>(() =>
        {
            var owned = Ownership.Of(account, server.Cards);

            // Cards that were there from the start or came with a deck from a quest were never paid for.
            if (priceOf(cards, economy.SalePrices, isSale: true) is not { } price
                || cards.Any(card => owned.GetValueOrDefault(card.Key).Tradable < card.Value))
            {
                return "store.cantsell";
            }

            if (isNews(session, seen => priceOf(cards, seen.SalePrices, isSale: true) == price))
            {
                return "store.newprice";
            }

            Copies[] sold = [.. cards.Select(card => new Copies(card.Key, -card.Value, IsTradable: true))];

            // The answer has the cards: clients wait for it.
            server.Ledger.Enter(account, $"sale {Guid.NewGuid()}", "Sold cards", [new Money(Currency.Shards, price), .. sold], answeredTo: session);
            account.Database.OnceStored(() => answer(sold));
            return null;
        });

    /// <summary>Whether the player sees another price, or none. Whoever was told nothing is told now; the others are about to hear.</summary>
    private bool isNews(Session session, Func<Economy, bool> isPrice)
    {
        if (session.CardPrices.InSight is { Length: > 0 } seen)
        {
            return !seen.All(isPrice);
        }

        session.CardPrices.Tell(economy, SinglesPrices.Of(economy));
        return true;
    }

    /// <summary>
    /// None if one of them has no price, or no sensible number. Premium printings bring as much as plain ones, but aren't for sale: they come
    /// from packs and as prizes.
    /// </summary>
    private int? priceOf(IReadOnlyDictionary<Guid, int> cards, IReadOnlyDictionary<Rarity, int> prices, bool isSale)
    {
        var (known, sum) = (Printings.Of(server.Cards.Set), 0);

        foreach (var (id, count) in cards)
        {
            if (count is < 1 or > most
                || known.Find(id) is not { } card
                || (card.IsPremium && !isSale)
                || !prices.TryGetValue(card.Card.Rarity, out var price))
            {
                return null;
            }

            sum = checked(sum + (price * count));
        }

        return cards.Count is 0 or > most ? null : sum;
    }
}
