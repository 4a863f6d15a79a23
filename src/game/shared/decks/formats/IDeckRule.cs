using vrk.core.archetypes;

namespace vantrel.decks.formats;

/// <summary>Something that the cards of a deck, or of one of its piles, have to comply with.</summary>
public interface IDeckRule
{
    /// <param name="counts">How many copies there are of each card.</param>
    /// <param name="failures">Gets what is wrong.</param>
    /// <returns>Whether the cards comply.</returns>
    bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures);
}
