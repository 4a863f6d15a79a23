using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.sessions;

namespace vantrel.server.conversations.collection;

/// <summary>Asks how many the player owns of everything.</summary>
internal sealed class GetCollectionCount : Request
{
    protected override void Answer(Session session, Account account) => session.Send(new CollectionCountFound(
        [.. Ownership.Of(account, session.Server.Cards).Select(owned => new CollectionCount(owned.Key, owned.Value.Tradable, owned.Value.Nontradable))]));
}

internal sealed record CollectionCountFound(CollectionCount[] CollectionCountList);

internal sealed record CollectionCount(Guid ArchetypeID, int Tradable, int Nontradable);
