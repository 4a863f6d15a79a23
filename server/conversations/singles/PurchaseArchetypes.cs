/*
 * Buys the wanted number of each card through Singles.Buy, which returns a reason if it refuses
 * and null otherwise. The answer is sent only after Buy has returned, and on success it repeats
 * the numbers that were asked for.
 */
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
        // The collection hears of them first.
        var refusal = session.Server.Singles.Buy(session, account, Archetypes);
        session.Send(refusal is { } reason ? new ArchetypesPurchaseFailure(reason) : new ArchetypesPurchased(Archetypes));
    }
}

internal sealed record ArchetypesPurchased(Dictionary<Guid, int> Archetypes);

internal sealed record ArchetypesPurchaseFailure(LocalizableText Error);
