/*
 * Shapes the messages about what a collection gains, one entry per copy, and loses, counted per
 * archetype.
 */
using vantrel.server.economy.ledger;

namespace vantrel.server.conversations.collection;

/// <summary>One copy that a player gets.</summary>
internal sealed record Item(Guid ArchetypeID, bool IsTradable)
{
    /// <summary>
    /// An amount of 3 gives three entries and 0 gives none; a negative one throws.
    /// </summary>
    public static IEnumerable<Item> Of(Copies copies) => Enumerable.Repeat(new Item(copies.Archetype, copies.IsTradable), copies.Amount);
}

internal sealed record ItemsAddedToCollection(Item[] Items);

internal sealed record ItemsRemovedFromCollectionById(CollectionCount[] ArchCounts);
