using vantrel.cards.data;
using vantrel.data;
using vrk.core.match;

namespace vantrel.cards.panels;

/// <summary>Collects the panels for a card.</summary>
public static class HangerUtil
{
    /// <summary>Appends the panels for a card and for those attached to it, in their order. Nothing is explained twice.</summary>
    public static void GetHangersForTarget(DataComposition target, List<HangerEntry> hangers, IReadOnlyList<HangerProvider> hangerProviders)
    {
        var found = new List<HangerEntry>();
        collect(target, found, hangerProviders);

        // Of two equal ones the first counts, which is the card's own. Panels of one card have the same components.
        hangers.AddRange(found.DistinctBy(static entry =>
                entry.Data.TryGetOne<DescriptionLookup>() is BasicDescription { Description: var text } ? text : (object)entry.Data[0])
            .OrderBy(static entry => entry.SortOrder));
    }

    private static void collect(DataComposition target, List<HangerEntry> hangers, IReadOnlyList<HangerProvider> providers)
    {
        var start = hangers.Count;

        foreach (var provider in providers)
        {
            provider.GetHangers(target, hangers);
        }

        for (int i = start, end = hangers.Count; i < end; i++)
        {
            if (hangers[i].Data is var card && card.Has<EntityComponent>() && card.Has<CardTypeData>())
            {
                collect(card, hangers, providers);
            }
        }
    }
}
