/*
 * Sends the card identifiers of each set as a group of its own, so a change in one set leaves what
 * clients keep of the others valid.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.cardSets;

/// <summary>Asks which cards belong together: those of each set.</summary>
internal sealed class GetArchetypeSets() : CachedDataRequest("ArchetypeSets")
{
    protected override IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content)
    {
        var cards = content.Get<CardSet>();
        // Group name and ID both come from GetSetFilters.IDOf, which also gives SetFilter.ID, so
        // the three must stay alike.
        return cards.Sets.Select(set => (GetSetFilters.IDOf(set.Key).ToString(), (object)new AllArchetypeSetsFound(
            [new ArchetypeSet(GetSetFilters.IDOf(set.Key), [.. cards.Cards.Where(card => card.Number.Set == set.Key).Select(card => card.ID)])])));
    }
}

internal sealed record AllArchetypeSetsFound(ArchetypeSet[] ArchetypeSets);

internal sealed record ArchetypeSet(Guid ID, Guid[] Archetypes);
