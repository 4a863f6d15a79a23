/*
 * Splits the colours of the main deck in two, the strong ones into the inherited list and the rest
 * into partial, both filled together by callBaseUpdateColorsInstead.
 */
using vantrel.cards;
using vrk.core.decks;

namespace vantrel.decks.model;

/// <summary>The colours that a deck is about.</summary>
public sealed class DeckColorsData : ColorsData
{
    private DeckComponent? deck;
    private List<Colors> partial = [];

    /// <summary>Those too of which it has few cards.</summary>
    public IReadOnlyList<Colors> AllColors => [.. this, .. PartialColors];

    public IReadOnlyList<Colors> PartialColors
    {
        get
        {
            // Nothing else here brings partial up to date, so this must run before it is returned.
            updated();
            return partial;
        }
    }

    public override ulong Version => deck?.Piles.Version ?? 0;

    public override DataComponent Clone() => new DeckColorsData();

    protected override void attaching(DataComposition composition) => deck = composition.GetOne<DeckComponent>();

    /// <summary>
    /// Needs the deck from attaching. With 12 cards of one colour and 3 of another, the first goes
    /// to colorList and the second to partial.
    /// </summary>
    protected override void callBaseUpdateColorsInstead()
    {
        (var main, partial) = DeckUtil.GetColorsForDeck(DeckUtil.GetMainDeck(deck!), includePower: false);
        colorList.AddRange(main);
    }
}
