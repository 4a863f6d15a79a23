using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.collection;

/// <summary>Tells which cards belong to a set.</summary>
public static class SetUtil
{
    /// <summary>Whether the card appeared in the set, for the first time or again.</summary>
    public static bool SetFilterContainsArchetype(WrappedID setFilter, ArchetypeComponent card)
    {
        if (Finder.TryFind<SetFiltersProvider>() is not { Initialized: true } sets)
        {
            Log.Error("Cannot check if a set filter contains an archetype before initialization.");
            return false;
        }

        return sets.All.TryGetValue(setFilter, out var set)
            && (set.SetNumbers.Contains(card.GetAttribute(VantrelAttributes.SetNumber).Value ?? 1)
                || card.GetAttribute(VantrelAttributes.ReprintSets).Value?.Any(set.SetNumbers.Contains) == true);
    }
}
