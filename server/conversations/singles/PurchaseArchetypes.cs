using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.singles;

/// <summary>Buys single cards for shards.</summary>
internal sealed class PurchaseArchetypes : Request
{
    /// <summary>How many of each.</summary>
    public required Dictionary<Guid, int> Archetypes { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var (bought, missing) = session.Server.Singles.Buy(account, Archetypes);

        // The collection has heard of them by now.
        session.Send(bought is not null ? new ArchetypesPurchased(Archetypes)
            : new ArchetypesPurchaseFailure(missing > 0 ? LocalizableText.With("store.needshards", "[missing]", missing) : "store.notforsale"));
    }
}

internal sealed record ArchetypesPurchased(Dictionary<Guid, int> Archetypes);

internal sealed record ArchetypesPurchaseFailure(LocalizableText Error);
