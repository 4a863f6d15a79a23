namespace vantrel.decks.formats;

/// <summary>All rules of a deck format.</summary>
public class DeckValidator(IReadOnlyCollection<IDeckRule> deckRules)
{
    /// <summary>The rules of that kind, in their order.</summary>
    public IEnumerable<T> DeckRulesOfType<T>()
        where T : IDeckRule => deckRules.OfType<T>();
}
