/*
 * Adds up the copies of all cards in the pile and adds one error, with the count and the minimum,
 * if there are too few.
 */
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

public sealed class MinCountRule(int minCount) : IDeckRule
{
    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        var count = counts.Values.Sum();

        // An empty pile sums to 0 and so fails any minCount above 0.
        if (count >= minCount)
        {
            return true;
        }

        failures.Add(new ValidationError(ErrorCodes.MinCountErrorCode, MinCountErrorLocKey, count, minCount));
        return false;
    }
}
