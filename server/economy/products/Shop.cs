using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.conversations.collection;
using vantrel.server.conversations.featureSwitches;
using vantrel.server.conversations.products;
using vantrel.server.conversations.store;
using vantrel.server.economy.ledger;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.economy.products;

/// <summary>Tells players what they can buy, and sells it to them.</summary>
internal sealed class Shop(LocalServer server)
{
    /// <summary>More than anybody needs at once. It keeps what they get countable.</summary>
    private const int most = 1_000;

    /// <summary>All that is sold, in the stall's order, also what the account has already.</summary>
    public IReadOnlyList<Product> ProductsFor(Account account)
    {
        var customer = CustomerFor(account);
        return [.. ProductKind.All.SelectMany(kind => kind.For(customer))];
    }

    public Customer CustomerFor(Account account) =>
        new(account, server.Content.Get<CardSet>(), server.Content.Get<Economy>(), Ownership.Of(account, server.Cards), server);

    /// <summary>Tells the client what there is now, and for how much.</summary>
    public void Tell(Session session, Account account) => account.Database.Together(() => tell(session, ProductsFor(account)));

    /// <summary>Does that only if it was told something else before.</summary>
    public void TellIfChanged(Session session, Account account) => account.Database.Together(() =>
    {
        if (session.ProductPrices.Last is { } told && ProductsFor(account) is var products && !told.SequenceEqual(pricesOf(products)))
        {
            tell(session, products);

            // What is offered to this player alone follows from the prices.
            session.Send(StoreSchema.For(server, account));
        }
    });

    /// <summary>Sells some of one product. The client says what it wants and never what that costs.</summary>
    /// <param name="answer">Sends the goods, after the new balance.</param>
    /// <returns>Why nothing was sold; null if it was.</returns>
    public LocalizableText? Sell(Session session, Account account, string purchaseType, Guid[] productIDs, bool opens, Action<Guid, Item[]> answer) =>
        account.Database.Together<LocalizableText?>(() =>
        {
            if (productIDs.Length is 0 or > most || productIDs.Distinct().Count() > 1)
            {
                throw new NonsenseException($"A purchase is of one product, and of {most} at most.");
            }

            var customer = CustomerFor(account);
            var (kind, product) = ProductKind.All.SelectMany(kind => kind.For(customer), static (kind, product) => (kind, product))
                .FirstOrDefault(one => one.product.ID == productIDs[0]);

            if (kind?.Part is { } part && server.Features.IsClosed(part))
            {
                return Features.Closed;
            }

            if (product is null
                || product.IsOwned
                || ((product.IsForOnce || product.Together is not null) && productIDs.Length > 1)
                || (product.IsKeptClosed && opens))
            {
                return "store.notforsale";
            }

            if (product.ClosedToNewcomers is { } reason && !Progress.IsIntroduced(account, server))
            {
                return reason;
            }

            (Currency Currency, int Price)? payment = (purchaseType, product.Money) switch
            {
                ("VantrelXPoints", null) when product.Points is { } points => (Currency.ExperiencePoints, points),
                _ when product.Points is not null => throw new NonsenseException($"{product.ID} is only sold for points."),
                ("VantrelBux", null) => (Currency.Gold, product.Gold),
                ("RealCurrency", null) => (Currency.Gems, product.Gems),

                (var ticket, null) when $"{product.Ticket}" is { Length: > 0 } name && ticket == $"Vantrel{name}" => (product.Ticket!.Value, 1),

                // The money would be paid to the shop that sends the player here.
                ("RMT", not null) => null,
                _ => throw new NonsenseException($"{product.ID} isn't sold for {purchaseType}."),
            };

            // Nobody pays more than they see. Gems and tickets follow the gold.
            if (session.ProductPrices.InSight is not { Length: > 0 } seen
                || seen.Any(prices => Array.Find(prices, one => one.Key == product.ID).Value < product.Price))
            {
                Tell(session, account);
                return "store.newprice";
            }

            var invoice = Guid.NewGuid();
            var contents = product.Contents.Select(change => change with { Amount = change.Amount * productIDs.Length }).ToArray();
            Change[] cost = payment is var (currency, price) ? [new Money(currency, -price * productIDs.Length)] : [];

            // The goods are told with the purchase itself.
            if (server.Ledger.Enter(
                account, $"purchase {invoice}", reasonFor(product.ID, productIDs.Length), [.. cost, .. contents], product.Together,
                answeredTo: session).Missing is [var lacking, ..])
            {
                return payment?.Currency == product.Ticket ? "runs.needticket"
                    : LocalizableText.With(
                        payment?.Currency switch { Currency.Gold => "store.needgold", Currency.ExperiencePoints => "store.needpoints", _ => "store.needgems" },
                        "[missing]", lacking.Amount);
            }

            account.Database.OnceStored(() => answer(invoice, [.. contents.OfType<Copies>().SelectMany(Item.Of)]));

            if (product.News is { } news)
            {
                account.Database.OnceStored(() => session.Send(news()));
            }

            return null;
        });

    /// <summary>Gives a player back what they have last paid for something that they can have once at a time.</summary>
    public void PayBack(Account account, Guid product)
    {
        if (Ledger.LastCause(account, reasonFor(product, 1)) is { } purchase)
        {
            server.Rewards.PayBack(account, purchase);
        }
    }

    private static string reasonFor(Guid product, int count) => $"Bought {count} of {product}";

    private static IEnumerable<KeyValuePair<Guid, int>> pricesOf(IEnumerable<Product> products) =>
        products.Where(product => !product.IsOwned).Select(product => KeyValuePair.Create(product.ID, product.Price));

    private static void tell(Session session, IReadOnlyList<Product> products)
    {
        session.ProductPrices.Tell([.. pricesOf(products)], AvailableProducts.Of(products.Where(product => !product.IsOwned)));
        session.Send(AllPurchasedDisplayProducts.Of(products));
    }
}
