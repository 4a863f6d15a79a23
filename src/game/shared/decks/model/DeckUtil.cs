using vantrel.cards;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.decks.model;

/// <summary>What can be said of the cards of a deck.</summary>
public static class DeckUtil
{
    /// <summary>From so many cards on a colour is one of the deck's own.</summary>
    public const int ColorThreshold = 10;

    private static readonly Pile empty = new(DeckConstants.GENERAL_PILE);

    /// <summary>The cards that are drawn from in a match.</summary>
    public static Pile GetMainDeck(DeckComponent deck) => deck.Piles.TryGetValue(DeckConstants.GENERAL_PILE, out var cards) ? cards : empty;

    /// <summary>The same cards and so many more of one.</summary>
    public static Dictionary<ArchetypeID, int> WithCard(IReadOnlyDictionary<ArchetypeID, int> cards, ArchetypeID card, int count)
    {
        var all = cards.ToDictionary();
        all[card] = all.GetValueOrDefault(card) + count;
        return all;
    }

    /// <summary>The same deck with so many more of one card in a pile. The other piles are those of the deck itself.</summary>
    public static Dictionary<string, IReadOnlyDictionary<ArchetypeID, int>> WithCardInDeck(
        IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> deck, string pile, ArchetypeID card, int count)
    {
        var all = deck.ToDictionary();
        all[pile] = WithCard(all.GetValueOrDefault(pile) ?? new Dictionary<ArchetypeID, int>(), card, count);
        return all;
    }

    /// <summary>The piles of a deck as mere numbers of cards.</summary>
    public static Dictionary<string, IReadOnlyDictionary<ArchetypeID, int>> StripPileSpecification(IEnumerable<KeyValuePair<string, Pile>> piles) =>
        piles.ToDictionary(static pile => pile.Key, static pile => (IReadOnlyDictionary<ArchetypeID, int>)pile.Value);

    /// <summary>Cards that nobody knows don't count.</summary>
    /// <inheritdoc cref="GetColorsForDeck(IEnumerable{KeyValuePair{ArchetypeComponent, int}}, bool)"/>
    public static (List<Colors> Main, List<Colors> Partial) GetColorsForDeck(IEnumerable<KeyValuePair<ArchetypeID, int>> cards, bool includePower)
    {
        var archetypes = Finder.FindOrThrow<Archetypes>();
        return GetColorsForDeck(known(), includePower);

        IEnumerable<KeyValuePair<ArchetypeComponent, int>> known()
        {
            foreach (var (id, count) in cards)
            {
                if (archetypes.TryGetArchetype(id, out var card))
                {
                    yield return new(card, count);
                }
            }
        }
    }

    /// <summary>The colours that a deck is about, and those of which it only has some cards. A card of two counts for both.</summary>
    public static (List<Colors> Main, List<Colors> Partial) GetColorsForDeck(IEnumerable<KeyValuePair<ArchetypeComponent, int>> cards, bool includePower)
    {
        var totals = new SortedDictionary<Colors, int>();

        foreach (var (card, count) in cards)
        {
            var data = card.Composition!;

            if (CardTypeData.Get(data)?.CardType is CardTypes.Avatar or CardTypes.DeckImage
                || (!includePower && CardTypeData.Get(data)?.CardType == CardTypes.Power))
            {
                continue;
            }

            foreach (var color in data.GetOne<CardColorsData>())
            {
                if (color != Colors.Colorless)
                {
                    totals[color] = totals.GetValueOrDefault(color) + count;
                }
            }
        }

        return ([.. totals.Where(static total => total.Value >= ColorThreshold).Select(static total => total.Key)],
            [.. totals.Where(static total => total.Value is > 0 and < ColorThreshold).Select(static total => total.Key)]);
    }
}
