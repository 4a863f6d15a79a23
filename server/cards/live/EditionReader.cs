/*
 * Builds an Edition from the card set, campaigns and chapters that the source provides, and works
 * out the news between two editions. NewsBetween is an iterator, so each comparison runs only when
 * the caller asks for the next item, and the order of the yields is the order of the news. Kinds
 * without a difference yield nothing.
 */
using vantrel.server.campaigns;
using vantrel.server.campaigns.nights;
using vantrel.server.cards.definitions;
using vantrel.server.content;
using vantrel.server.conversations.cardSets;
using vantrel.server.conversations.liveContent;
using vantrel.server.wire;

namespace vantrel.server.cards.live;

/// <summary>Makes of the cards what clients know of them, and tells them what differs.</summary>
internal sealed class EditionReader : ContentReader<Edition>
{
    protected override Edition Read(ContentSource source) => new(source.Get<CardSet>(), source.Get<Campaigns>(), source.Get<Chapters>(), source.Definitions);

    protected override IEnumerable<ContentData> NewsBetween(Edition old, Edition present, string language)
    {
        // Abilities come before the cards that have them.
        if (Difference<Guid, AbilityDefinition>.Between(old.Definitions.Abilities, present.Definitions.Abilities, ability => ability.ID) is { } abilities)
        {
            yield return new AbilityContentData([.. abilities.Added.Select(pair)], abilities.Deleted, [.. abilities.Updated.Select(pair)]);
        }

        // Leaves out products, which follow in a message of their own.
        if (difference(isProduct: false) is { } cards)
        {
            yield return new ArchetypeContentData(cards.Added, cards.Deleted, withLosses(old, cards.Updated));
        }

        if (difference(isProduct: true) is { } products)
        {
            yield return new ProductContentData(products.Added, products.Deleted, withLosses(old, products.Updated));
        }

        // Only whether the filters differ matters here: the message carries none of them.
        if (Difference<Guid, SetFilter>.Between(GetSetFilters.FiltersFor(old.Set), GetSetFilters.FiltersFor(present.Set), set => set.ID) is not null)
        {
            yield return new SetFiltersContentData();
        }

        // The flag picks one half of the archetypes on both sides, so each archetype is compared
        // as a card or as a product, never as both. Null means that this half is unchanged.
        Difference<Guid, Archetype>? difference(bool isProduct) => Difference<Guid, Archetype>.Between(
            old.Archetypes.Where(one => isAnyProduct(one) == isProduct), present.Archetypes.Where(one => isAnyProduct(one) == isProduct), one => one.ID);
    }

    /// <summary>
    /// The mere presence of the attribute decides, whatever its value.
    /// </summary>
    private static bool isAnyProduct(Archetype archetype) => archetype.Attributes.Any(attribute => attribute.Name == CardAttributes.ProductType);

    /// <summary>
    /// An ability travels as an array of two, its ID and then its attributes.
    /// </summary>
    private static object[] pair(AbilityDefinition ability) => [ability.ID, ability.Attributes];

    /// <summary>Clients keep what they are told nothing of, such as the abilities of a card that has none any more.</summary>
    private static Archetype[] withLosses(Edition old, Archetype[] updated)
    {
        // Names by ID for the whole old edition, cards and products alike, so that one method
        // serves both. It must only be given archetypes that the old edition has, as updated ones
        // are; the ID of an added one would throw.
        var before = old.Archetypes.ToDictionary(archetype => archetype.ID, archetype => archetype.Attributes.Select(attribute => attribute.Name));
        return Array.ConvertAll(updated, archetype => archetype with
        {
            Attributes =
            [
                .. archetype.Attributes,
                .. before[archetype.ID].Except(archetype.Attributes.Select(attribute => attribute.Name)).Select(GameAttribute.Lost),
            ],
        });
    }
}
