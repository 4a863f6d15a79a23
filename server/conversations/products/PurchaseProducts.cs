using vantrel.server.accounts;
using vantrel.server.conversations.collection;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.products;

/// <summary>The player buys something.</summary>
internal abstract class Purchase : Request
{
    /// <summary>The currency, by its name on the client.</summary>
    public required string PurchaseType { get; init; }

    /// <summary>The same one several times for several of it.</summary>
    public required Guid[] ProductIDs { get; init; }

    /// <summary>Whether they have at once what is in it.</summary>
    protected abstract bool Opens { get; }

    public sealed override object Refuse(string reason) => new ProductPurchaseFailure(reason);

    protected sealed override void Answer(Session session, Account account)
    {
        if (session.Server.Shop.Sell(
            session, account, PurchaseType, ProductIDs, Opens, (invoice, items) => HandOver(session, account, invoice, items)) is { } reason)
        {
            session.Send(new ProductPurchaseFailure(reason));
        }
    }

    protected abstract void HandOver(Session session, Account account, Guid invoice, Item[] items);
}

/// <summary>Buys what then lies in the collection.</summary>
internal sealed class PurchaseProducts : Purchase
{
    protected override bool Opens => false;

    protected override void HandOver(Session session, Account account, Guid invoice, Item[] items)
    {
        // Only the first counts in the collection.
        session.Send(new ProductsFulfilled(items));
        session.Send(new ProductsPurchased($"{invoice}", items));
    }
}

internal sealed record ProductsFulfilled(Item[] Items);

internal sealed record ProductsPurchased(string InvoiceID, Item[] Items);

internal sealed record ProductPurchaseFailure(LocalizableText Error);
