using vantrel.cards.archetypes;
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>For formats in which there may be only so many copies of a unique card.</summary>
public sealed class UniqueRule(int maxUnique) : IDeckRule
{
    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        var (archetypes, isValid) = (Archetypes.Find(), true);

        foreach (var (card, count) in counts)
        {
            if (count > maxUnique && archetypes.TryGetArchetype(card, out var archetype) && ArchetypeUtil.GetCardType(archetype) is { IsUnique: true })
            {
                failures.Add(new ValidationError(ErrorCodes.UniqueErrorCode, UniqueErrorLocKey, CardNames.Of(card)));
                isValid = false;
            }
        }

        return isValid;
    }
}
