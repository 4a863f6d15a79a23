/*
 * Fails the pile with a single error, however many of the excluded cards are in it.
 */
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>These cards may not be in the pile.</summary>
public sealed class ArchetypeExcludeRule(IReadOnlyCollection<ArchetypeID> mustExcludeCards) : IDeckRule
{
    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        var archetypes = Archetypes.Find();

        // Being a key is enough, whatever the number of copies. An excluded card that the
        // archetypes don't know is passed over.
        if (!mustExcludeCards.Any(card => counts.ContainsKey(card) && archetypes.TryGetArchetype(card, out _)))
        {
            return true;
        }

        failures.Add(new ValidationError(ErrorCodes.ArchetypeExcludeErrorCode, ArchetypeExcludeErrorLocKey));
        return false;
    }
}
