/*
 * Asks SetUtil about the chosen sets in turn until one contains the card.
 */
using vantrel.collection;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.decks.edit.filters;

/// <summary>Shows cards of the chosen sets.</summary>
public sealed class SetFilterData : EnumFilterData<WrappedID>
{
    public override bool Matches(ArchetypeComponent card)
    {
        // Without this check an empty choice would skip the loop and hide every card.
        if (SelectedValues.Count == 0)
        {
            return true;
        }

        foreach (var set in SelectedValues)
        {
            if (SetUtil.SetFilterContainsArchetype(set, card))
            {
                return true;
            }
        }

        return false;
    }
}
