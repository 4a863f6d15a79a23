/*
 * Adds up the copies of all cards in the pile and adds one error, with the count and the limit, if
 * there are too many.
 */
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

public sealed class MaxCountRule(int maxCount) : IDeckRule
{
    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        var count = counts.Values.Sum();

        // Exactly maxCount cards still pass.
        if (count <= maxCount)
        {
            return true;
        }

        failures.Add(new ValidationError(ErrorCodes.MaxCountErrorCode, MaxCountErrorLocKey, count, maxCount));
        return false;
    }
}
