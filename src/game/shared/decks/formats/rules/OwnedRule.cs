using vrk.core.archetypes;
using vrk.core.collection;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>Players have to own each copy, in the version that is in the deck.</summary>
/// <param name="collection">What the player owns.</param>
/// <param name="ignoredCards">Nobody has to own these.</param>
public sealed class OwnedRule(Collection collection, IReadOnlySet<ArchetypeID> ignoredCards) : IDeckRule
{
    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        var isValid = true;

        foreach (var (card, count) in counts)
        {
            var owned = collection.GetTotalCount(card);

            if (count > owned && !ignoredCards.Contains(card))
            {
                failures.Add(new ValidationError(ErrorCodes.OwnedRuleErrorCode, OwnedErrorLocKey, CardNames.Of(card), owned, count));
                isValid = false;
            }
        }

        return isValid;
    }
}
