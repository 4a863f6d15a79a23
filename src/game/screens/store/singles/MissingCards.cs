using vantrel.collection;
using vantrel.decks.edit;
using vrk.core.archetypes;

namespace vantrel.store.singles;

/// <summary>Cards that a deck lacks, as far as the player can buy them.</summary>
public sealed class MissingCards(UnownedCountsData unowned) : DataComponent
{
    public IReadOnlyList<(ArchetypeComponent Card, int Count)> Cards { get; } = prices.Initialized ? [.. find(unowned)] : [];

    public int Count => Cards.Sum(static one => one.Count);

    /// <summary>In shards, as it is now.</summary>
    /// <exception cref="NotSupportedException">One of them is no longer traded.</exception>
    public int Price => Cards.Sum(static one => one.Count * prices.Buying[one.Card]);

    /// <summary>Whether they are still missing, and can be bought for what the player agreed to.</summary>
    public bool StillCost(int price) => new MissingCards(unowned).Price == price;

    private static SinglesPricingProvider prices => Finder.FindOrThrow<SinglesPricingProvider>();

    private static IEnumerable<(ArchetypeComponent Card, int Count)> find(UnownedCountsData unowned)
    {
        foreach (var (id, count) in unowned.Stacks.Counts)
        {
            // An unfinished deck can have more copies than are of any use, and premium ones that the player has do as well: the editor exchanges them.
            var used = Math.Min(SetCards.Playset, SetCards.CopiesOf(id, unowned.CountUsed));

            if (Math.Min(count, used - SetCards.CopiesOf(id)) is var useful and > 0
                && Archetypes.Find().TryGetArchetype(id, out var card) && PendingCommerceData.CanEverBuy(card))
            {
                yield return (card, useful);
            }
        }
    }
}
