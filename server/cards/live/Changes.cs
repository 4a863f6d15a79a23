/*
 * Compares two editions and gives one message for each kind of content that differs: texts,
 * abilities, cards and products. Each kind goes through compare, which sorts items by key into
 * added, deleted and updated, or gives null if all are alike. Updated archetypes then pass through
 * withLosses, so that clients also hear of attributes that are gone. The revisions are only read
 * here; counting them up is left to the caller.
 */
using System.Text;
using vantrel.server.conversations.liveContent;
using vantrel.server.wire;

namespace vantrel.server.cards.live;

/// <summary>Finds what differs between two editions, by kind of content.</summary>
internal static class Changes
{
    /// <summary>Nothing for a kind that did not change.</summary>
    public static ContentData[] Between(Edition old, Edition present, IReadOnlyDictionary<string, int> revisions)
    {
        // Cards and products are compared apart. An archetype that turns from one into the other
        // is therefore deleted in one message and added in the other, not updated.
        var cards = compare(old.Archetypes.Where(isNoProduct), present.Archetypes.Where(isNoProduct), archetype => archetype.ID);
        var products = compare(old.Archetypes.Where(isProduct), present.Archetypes.Where(isProduct), archetype => archetype.ID);
        var abilities = compare(old.Definitions.Abilities, present.Definitions.Abilities, ability => ability.ID);
        var texts = compare(old.Definitions.Texts, present.Definitions.Texts, text => text.Key);

        // Texts come first, since what follows is shown with them; abilities before the cards that have them.
        ContentData?[] changes =
        [
            texts is null ? null : new LocalizationContentData(
                revisions[ContentKinds.Texts], new(texts.Added), texts.Deleted, new(texts.Updated)),
            abilities is null ? null : new AbilityContentData(
                revisions[ContentKinds.Abilities], [.. abilities.Added.Select(pair)], abilities.Deleted, [.. abilities.Updated.Select(pair)]),
            cards is null ? null : new ArchetypeContentData(revisions[ContentKinds.Cards], cards.Added, cards.Deleted, withLosses(old, cards.Updated)),
            products is null ? null : new ProductContentData(
                revisions[ContentKinds.Products], products.Added, products.Deleted, withLosses(old, products.Updated)),
        ];
        // Drops the nulls of unchanged kinds and keeps the order of the rest.
        return [.. changes.OfType<ContentData>()];
    }

    private static object[] pair(definitions.AbilityDefinition ability) => [ability.ID, ability.Attributes];

    /// <summary>Clients keep what they are told nothing of, such as the abilities of a card that has none any more.</summary>
    private static Archetype[] withLosses(Edition old, Archetype[] updated)
    {
        // The names come from all old archetypes. Updated ones are by definition among them, so
        // the lookup below finds each.
        var before = old.Archetypes.ToDictionary(archetype => archetype.ID, archetype => archetype.Attributes.Select(attribute => attribute.Name));
        // If a card had A and B and now has A and C, it is sent with A, C and a lost B. The copy
        // is only for sending; the edition keeps its archetype.
        return Array.ConvertAll(updated, archetype => archetype with
        {
            Attributes =
            [
                .. archetype.Attributes,
                .. before[archetype.ID].Except(archetype.Attributes.Select(attribute => attribute.Name)).Select(GameAttribute.Lost),
            ],
        });
    }

    private static bool isProduct(Archetype archetype) => archetype.Attributes.Any(attribute => attribute.Name == CardAttributes.ProductType);

    private static bool isNoProduct(Archetype archetype) => !isProduct(archetype);

    private static Difference<TKey, TItem>? compare<TKey, TItem>(IEnumerable<TItem> old, IEnumerable<TItem> present, Func<TItem, TKey> keyOf)
        where TKey : notnull
        where TItem : notnull
    {
        // As they travel, since records do not look into their lists when they are compared.
        var before = old.ToDictionary(keyOf, item => Encoding.UTF8.GetString(Json.Write(item)));
        // Both sides become dictionaries, so a key that occurs twice in one edition throws.
        var now = present.ToDictionary(keyOf);
        // Added is only in the new edition, deleted only in the old. A present item is written as
        // JSON only if its key was there before, and is updated if the two strings differ.
        var difference = new Difference<TKey, TItem>(
            [.. now.Where(item => !before.ContainsKey(item.Key)).Select(item => item.Value)],
            [.. before.Keys.Where(key => !now.ContainsKey(key))],
            [.. now.Where(item => before.TryGetValue(item.Key, out var was) && was != Encoding.UTF8.GetString(Json.Write(item.Value))).Select(item => item.Value)]);
        // Null rather than an empty difference, so that callers can leave out the kind with one
        // check.
        return difference.Added.Length + difference.Deleted.Length + difference.Updated.Length > 0 ? difference : null;
    }

    private sealed record Difference<TKey, TItem>(TItem[] Added, TKey[] Deleted, TItem[] Updated);
}
