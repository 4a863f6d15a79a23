/*
 * Takes the main colours that DeckUtil finds in the pile, power cards left out, and adds one error
 * if a required colour is missing.
 */
using vantrel.cards;
using vantrel.decks.model;
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>The deck has to be about these colours.</summary>
public sealed class ColorsRule(IReadOnlyCollection<Colors> colors) : IDeckRule
{
    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        // Further colours do no harm, and without required colours the rule passes.
        if (!colors.Except(DeckUtil.GetColorsForDeck(counts, includePower: false).Main).Any())
        {
            return true;
        }

        failures.Add(new ValidationError(ErrorCodes.ColorsErrorCode, ColorsErrorLocKey));
        return false;
    }
}
