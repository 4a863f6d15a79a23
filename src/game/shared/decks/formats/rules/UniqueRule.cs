using vantrel.cards.archetypes;
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>There may be only so many copies of a unique card. None of today's formats asks for it; it is there for the next one.</summary>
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
