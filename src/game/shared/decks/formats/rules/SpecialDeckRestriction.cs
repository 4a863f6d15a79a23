using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.formats.rules;

/// <summary>Rules that hold only for decks with certain cards.</summary>
internal static class SpecialDeckRestriction
{
    /// <summary>Whether one of the cards brings the restriction with it.</summary>
    public static bool IsOn(IEnumerable<ArchetypeID> cards, string restriction)
    {
        var archetypes = Archetypes.Find();

        foreach (var card in cards)
        {
            if (!archetypes.TryGetArchetype(card, out var archetype))
            {
                Log.Warning($"Failed to find archetype {card}. Skipping.");
            }
            else if (archetype.GetAttribute(VantrelAttributes.SpecialDeckRestrictions).Value?.Contains(restriction) == true)
            {
                return true;
            }
        }

        return false;
    }
}
