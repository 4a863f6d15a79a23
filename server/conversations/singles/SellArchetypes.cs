/*
 * Passes the client's cards and amounts on to the server's trade in single cards. A refusal comes
 * back as a reason and is sent as a failure; otherwise the local function receives the copies
 * sold, and tells the client first what leaves the collection and then that the sale is done.
 */
using vantrel.server.accounts;
using vantrel.server.conversations.collection;
using vantrel.server.economy.ledger;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.singles;

/// <summary>Sells single cards for shards.</summary>
internal sealed class SellArchetypes : Request
{
    /// <inheritdoc cref="PurchaseArchetypes.Archetypes"/>
    public required Dictionary<Guid, int> Archetypes { get; init; }

    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Singles.Sell(session, account, Archetypes, answer) is { } reason)
        {
            session.Send(new ArchetypesSellFailure(reason));
        }

        // The client's sale ends with this, so nothing else may send it.
        void answer(IReadOnlyList<Copies> sold)
        {
            // The sign is turned around, so 3 copies sold go into Item.Of as -3.
            session.Send(new ItemsRemovedFromCollection([.. sold.SelectMany(static copies => Item.Of(copies with { Amount = -copies.Amount }))]));
            session.Send(new ArchetypesSold(Archetypes));
        }
    }
}

internal sealed record ItemsRemovedFromCollection(Item[] Items);

internal sealed record ArchetypesSold(Dictionary<Guid, int> Archetypes);

internal sealed record ArchetypesSellFailure(LocalizableText Error);
