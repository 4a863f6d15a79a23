using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.collection;

/// <summary>Tells which cards belong to a set.</summary>
public static class SetUtil
{
    /// <summary>Whether the card appeared in the set, for the first time or again.</summary>
    /// <param name="checkFamily">Where a set names cards, whether any version of them counts, and not only the regular and the premium one.</param>
    public static bool SetFilterContainsArchetype(WrappedID setFilter, ArchetypeComponent card, bool checkFamily = false)
    {
        if (Finder.TryFind<SetFiltersProvider>() is not { Initialized: true } sets)
        {
            Log.Error("Cannot check if a set filter contains an archetype before initialization.");
            return false;
        }

        return sets.All.TryGetValue(setFilter, out var set)
            && (set.SetNumbers.Contains(card.GetAttribute(VantrelAttributes.SetNumber).Value ?? 1)
                || card.GetAttribute(VantrelAttributes.ReprintSets).Value?.Any(set.SetNumbers.Contains) == true
                || set.ArchetypeSets is [_, ..] && isNamed(set.ArchetypeSets, card, checkFamily));
    }

    private static bool isNamed(WrappedID[] groups, ArchetypeComponent card, bool checkFamily)
    {
        var families = Finder.FindOrThrow<ArchetypeFamilyUtil>();
        var known = Finder.FindOrThrow<ArchetypeSetProvider>().All;
        var versions = checkFamily ? families.GetArchetypeFamilySet(card.ArchetypeID) : families.GetDoppelgangerID(card) is { } other ? [other] : [];
        return Array.Exists(groups, group => known.TryGetValue(group, out var named)
            && (named.Archetypes.Contains(card.ArchetypeID) || named.Archetypes.Overlaps(versions)));
    }
}
