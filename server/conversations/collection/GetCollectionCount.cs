using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.economy.ledger;
using vantrel.server.sessions;

namespace vantrel.server.conversations.collection;

/// <summary>Asks how many the player owns of everything.</summary>
internal sealed class GetCollectionCount : Request
{
    /// <remarks>Nothing is entered in between, so that the client hears of each change either here or later.</remarks>
    protected override void Answer(Session session, Account account) => account.Database.Together(() => session.Send(new CollectionCountFound(
        [.. Ownership.Of(account, session.Server.Cards).Select(owned => new CollectionCount(owned.Key, owned.Value.Tradable, owned.Value.Nontradable))])));
}

internal sealed record CollectionCountFound(CollectionCount[] CollectionCountList);

internal sealed record CollectionCount(Guid ArchetypeID, int Tradable, int Nontradable)
{
    public static CollectionCount OfLost(Copies copies) =>
        new(copies.Archetype, copies.IsTradable ? -copies.Amount : 0, copies.IsTradable ? 0 : -copies.Amount);
}
