using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.formats;

/// <summary>All rules of a deck format. A deck is given by how many copies of each card its piles have.</summary>
/// <param name="deckRules">For the main deck and the market together.</param>
/// <param name="pileRules">For single piles, by their names. A pile that a deck lacks is empty.</param>
/// <param name="complexDeckRules">For the whole deck.</param>
public sealed class DeckValidator(
    IReadOnlyCollection<IDeckRule> deckRules,
    IReadOnlyCollection<KeyValuePair<string, IReadOnlyCollection<IDeckRule>>> pileRules,
    IReadOnlyCollection<IComplexDeckRule> complexDeckRules)
{
    private static readonly Dictionary<ArchetypeID, int> emptyPile = [];

    /// <summary>Whether the deck can be played in the format.</summary>
    /// <param name="deck">The deck.</param>
    /// <param name="validationErrors">All that is wrong is added to it.</param>
    public bool Validate(IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> deck, List<ValidationError> validationErrors)
    {
        ArgumentNullException.ThrowIfNull(deck);
        ArgumentNullException.ThrowIfNull(validationErrors);

        var isValid = true;
        var playable = collapse(deck);

        // None is left out, since the player reads all that is wrong.
        foreach (var rule in deckRules)
        {
            isValid &= rule.Validate(playable, validationErrors);
        }

        foreach (var (pile, rules) in pileRules)
        {
            foreach (var rule in rules)
            {
                isValid &= rule.Validate(deck.GetValueOrDefault(pile) ?? emptyPile, validationErrors);
            }
        }

        foreach (var rule in complexDeckRules)
        {
            isValid &= rule.Validate(deck, validationErrors);
        }

        return isValid;
    }

    /// <inheritdoc cref="Validate(IReadOnlyDictionary{string, IReadOnlyDictionary{ArchetypeID, int}}, List{ValidationError})"/>
    public bool Validate(IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> deck, out List<ValidationError> validationErrors) =>
        Validate(deck, validationErrors = []);

    /// <inheritdoc cref="Validate(IReadOnlyDictionary{string, IReadOnlyDictionary{ArchetypeID, int}}, List{ValidationError})"/>
    public bool Validate(IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> deck) => Validate(deck, out _);

    /// <summary>The rules of that kind, in their order.</summary>
    public IEnumerable<T> DeckRulesOfType<T>()
        where T : IDeckRule => deckRules.OfType<T>();

    /// <inheritdoc cref="DeckRulesOfType"/>
    public IEnumerable<T> PileRulesOfType<T>(string pile)
        where T : IDeckRule => pileRules.Where(rules => rules.Key == pile).SelectMany(static rules => rules.Value).OfType<T>();

    /// <inheritdoc cref="DeckRulesOfType"/>
    public IEnumerable<T> ComplexDeckRulesOfType<T>()
        where T : IComplexDeckRule => complexDeckRules.OfType<T>();

    private static Dictionary<ArchetypeID, int> collapse(IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> deck)
    {
        var playable = new Dictionary<ArchetypeID, int>();

        foreach (var (name, pile) in deck)
        {
            if (name is DeckConstants.GENERAL_PILE or DeckConstants.MARKET_PILE)
            {
                foreach (var (card, count) in pile)
                {
                    playable[card] = playable.GetValueOrDefault(card) + count;
                }
            }
        }

        return playable;
    }
}
