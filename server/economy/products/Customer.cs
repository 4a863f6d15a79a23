using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;

namespace vantrel.server.economy.products;

/// <summary>Who looks at the products, and what prices depend on.</summary>
internal sealed record Customer(Account Account, CardSet Set, Economy Economy, IReadOnlyDictionary<Guid, OwnedCopies> Owned, LocalServer Server)
{
    public int CountOf(Guid archetype) => Owned.TryGetValue(archetype, out var copies) ? copies.Tradable + copies.Nontradable : 0;
}
