/*
 * Looks up the cards of the pile one by one and stops at the first whose Disabled attribute is
 * true, so a call adds at most one error.
 */
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>Nobody may play cards that the makers of the game have switched off for a time.</summary>
public sealed class DisabledCardsRule : IDeckRule
{
    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        var archetypes = Archetypes.Find();

        foreach (var card in counts.Keys)
        {
            if (!archetypes.TryGetArchetype(card, out var archetype))
            {
                // An unknown card is logged but doesn't make the deck invalid; the search goes on
                // with the next one.
                Log.Error($"Failed to find archetype {card} while validating disabled archetypes.");
            }
            else if (archetype.GetAttribute(VantrelAttributes.Disabled).Value == true)
            {
                failures.Add(new ValidationError(ErrorCodes.DisabledCardErrorCode, DisabledCardErrorLocKey));
                return false;
            }
        }

        return true;
    }
}
