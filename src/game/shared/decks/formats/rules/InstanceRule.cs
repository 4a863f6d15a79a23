using vantrel.cards.archetypes;
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>There may be only so many copies of a card, all its versions together.</summary>
/// <param name="defaultMaxInstances">The greatest number of copies.</param>
/// <param name="ignoredCards">There may be any number of these.</param>
/// <param name="instanceOverrides">Other greatest numbers, each with the cards that it is for.</param>
/// <param name="errorKey">What the player reads of a card that is in too often.</param>
public sealed class InstanceRule(
    int defaultMaxInstances, IReadOnlyCollection<ArchetypeID> ignoredCards,
    IReadOnlyDictionary<int, IReadOnlyCollection<ArchetypeID>>? instanceOverrides = null, string errorKey = InstanceErrorLocKey)
    : IDeckRule
{
    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        var families = Finder.FindOrThrow<ArchetypeFamilyUtil>();
        var totals = new OrderedDictionary<ArchetypeID, int>(counts.Count);

        foreach (var (card, count) in counts)
        {
            var original = families.GetBaseArchetypeID(card) ?? card;
            totals[original] = totals.GetValueOrDefault(original) + count;
        }

        var isValid = true;

        foreach (var (card, count) in totals)
        {
            var most = limitOf(card);

            if (count > most && !ignoredCards.Contains(card))
            {
                failures.Add(new ValidationError(ErrorCodes.InstanceErrorCode, errorKey, CardNames.Of(card), count, most));
                isValid = false;
            }
        }

        return isValid;
    }

    private int limitOf(ArchetypeID card)
    {
        foreach (var (limit, cards) in instanceOverrides ?? new Dictionary<int, IReadOnlyCollection<ArchetypeID>>())
        {
            if (cards.Contains(card))
            {
                return limit;
            }
        }

        return defaultMaxInstances;
    }
}
