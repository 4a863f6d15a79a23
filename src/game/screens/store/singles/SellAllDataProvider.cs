/*
 * Works out from collection, archetypes and prices which spare copies can be sold. The list is
 * cached: Extras rebuilds it through collect when the summed version has changed. AnyToSell, Count
 * and Value go through Extras, so they agree with each other and needn't search the collection at
 * each call.
 */
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;

namespace vantrel.store.singles;

/// <summary>Knows which cards the player has more of than a deck can use, and what they would get for these. A service of the scene.</summary>
public sealed class SellAllDataProvider : Component, IVersionedModel
{
    private (ArchetypeComponent Card, int Count)[] extras = [];
    private ulong known;

    public ulong Version => collection.Exists() && archetypes.Exists() && prices.Exists() ? collection.Version + archetypes.Version + prices.Version : 0;

    /// <summary>Copies that can be sold, the dearest cards first.</summary>
    public IReadOnlyList<(ArchetypeComponent Card, int Count)> Extras
    {
        get
        {
            if (Version != known)
            {
                known = Version;
                extras = [.. collect().OrderByDescending(static extra => extra.Card.GetOne<CardTypeData>().Rarity)];
            }

            return extras;
        }
    }

    public bool AnyToSell => Extras.Count > 0;

    public int Count => Extras.Sum(static extra => extra.Count);

    /// <summary>In shards.</summary>
    public int Value => Extras.Sum(extra => extra.Count * prices!.Selling[extra.Card]);

    private static Collection? collection => Finder.TryFind<Collection>();

    private static Archetypes? archetypes => Finder.TryFind<Archetypes>();

    private static SinglesPricingProvider? prices => Finder.TryFind<SinglesPricingProvider>();

    private static IEnumerable<(ArchetypeComponent Card, int Count)> collect()
    {
        // Until all three have loaded, the list is empty rather than partly right.
        if (!archetypes!.Initialized || !prices!.Initialized || !collection!.Initialized)
        {
            yield break;
        }

        foreach (var (id, count) in collection.CardCounts)
        {
            // With a playset of 4, say, 7 copies of which 2 are tradable give the lesser of 3 and
            // 2, so 2.
            var more = Math.Min(count.Total - SetCards.Playset, count.Tradable);

            // A card without a selling price is left out, so Value finds a price for what is
            // listed.
            if (more > 0 && archetypes.TryGetArchetype(id, out var card) && ArchetypeUtil.IsCollectibleCard(card) && prices.Selling.Has(card)
                && card.TryGetOne<SingleCommerceData>() is { Sellable: true } commerce)
            {
                // The card's own threshold has to stay too: 7 copies with a threshold of 6 cut
                // those 2 to 1.
                more = Math.Min(more, count.Total - commerce.SellbackThreshold);

                if (more > 0)
                {
                    yield return (card, more);
                }
            }
        }
    }
}
