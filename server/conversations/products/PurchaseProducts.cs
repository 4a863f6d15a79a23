using vantrel.server.accounts;
using vantrel.server.conversations.collection;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.products;

/// <summary>Buys what then lies in the collection.</summary>
internal sealed class PurchaseProducts : Request
{
    /// <summary>The currency, by its name on the client.</summary>
    public required string PurchaseType { get; init; }

    /// <summary>The same one several times for several of it.</summary>
    public required Guid[] ProductIDs { get; init; }

    public override object Refuse(string reason) => new ProductPurchaseFailure(reason);

    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Shop.Sell(session, account, PurchaseType, ProductIDs, opens: false, answer) is { } reason)
        {
            session.Send(new ProductPurchaseFailure(reason));
        }

        void answer(Guid invoice, Item[] items)
        {
            // Only the first counts in the collection.
            session.Send(new ProductsFulfilled(items));
            session.Send(new ProductsPurchased($"{invoice}", items));
        }
    }
}

internal sealed record ProductsFulfilled(Item[] Items);

internal sealed record ProductsPurchased(string InvoiceID, Item[] Items);

internal sealed record ProductPurchaseFailure(LocalizableText Error);
