using vantrel.cards;
using vrk.core.data.composition;
using vrk.core.decks;

namespace vantrel.decks.model;

/// <summary>The colours that a deck is about.</summary>
public sealed class DeckColorsData : ColorsData
{
    private DeckComponent? deck;

    /// <summary>Those too of which it has few cards.</summary>
    public IReadOnlyList<Colors> AllColors { get; private set; } = [];

    public IReadOnlyList<Colors> PartialColors { get; private set; } = [];

    public override ulong Version => deck?.Piles.Version ?? 0;

    public override DataComponent Clone() => new DeckColorsData();

    protected override void attaching(DataComposition composition) => deck = composition.GetOne<DeckComponent>();

    protected override void callBaseUpdateColorsInstead()
    {
        var (main, partial) = DeckUtil.GetColorsForDeck(DeckUtil.GetMainDeck(deck!), includePower: false);
        (PartialColors, AllColors) = (partial, [.. main, .. partial]);
        colorList.AddRange(main);
    }
}
