using vrk.core.archetypes;

namespace vantrel.decks.formats;

/// <summary>Something that the piles of a deck have to comply with together.</summary>
public interface IComplexDeckRule
{
    /// <param name="deck">How many copies of each card each pile has.</param>
    /// <param name="failures">Gets what is wrong.</param>
    /// <returns>Whether the deck complies.</returns>
    bool Validate(IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> deck, List<ValidationError> failures);
}
