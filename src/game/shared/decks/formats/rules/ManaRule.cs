/*
 * Adds up the copies of power cards and of all cards, and checks that the quotient lies within the
 * two limits.
 */
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>Power cards may be only such a part of the pile. Both ends count.</summary>
public sealed class ManaRule(float minRatio, float maxRatio, IReadOnlySet<ArchetypeID> powerCardIDs) : IDeckRule
{
    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        var (power, total) = (0, 0);

        foreach (var (card, count) in counts)
        {
            total += count;
            power += powerCardIDs.Contains(card) ? count : 0;
        }

        // An empty pile gets -1 instead of a division by zero, and so falls below any minRatio
        // from 0 up. The cast keeps the fraction: 15 of 60 gives 0.25, not 0.
        var ratio = total < 1 ? -1 : (float)power / total;

        if (ratio >= minRatio && ratio <= maxRatio)
        {
            return true;
        }

        failures.Add(new ValidationError(
            ErrorCodes.ManaErrorCode, ratio > maxRatio ? ManaTooManyErrorLocKey : ManaTooFewErrorLocKey, power, total, minRatio, maxRatio));
        return false;
    }
}
