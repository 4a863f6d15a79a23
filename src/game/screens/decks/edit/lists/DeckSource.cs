using vantrel.collection;
using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.edit.lists;

/// <summary>The cards from which players draw in a match, sorted as in all deck lists.</summary>
public class DeckSource(ArchetypeStacks stacks) : PileSource(stacks)
{
    private readonly List<ArchetypeComponent> cards = [];
    private readonly Dictionary<ArchetypeID, int> places = [];

    public override ArchetypeSourceData.Sources ArchetypeSource => ArchetypeSourceData.Sources.Deck;

    /// <summary>A stack stands where the first of its versions belongs.</summary>
    protected override IEnumerable<ArchetypeStack> sort(ArchetypeStacks pile)
    {
        cards.Clear();
        cards.AddRange(pile.CardsByArchID.Values);
        cards.Sort(SortUtil.SortCardsForDeckList);
        places.Clear();

        foreach (var card in cards)
        {
            places.Add(card.ArchetypeID, places.Count);
        }

        return pile.Stacks.OrderBy(stack => Math.Min(placeOf(stack.CommonArchetypeID), placeOf(stack.PremiumArchetypeID)));
    }

    private int placeOf(ArchetypeID? card) => card is null ? int.MaxValue : places.GetValueOrDefault(card, int.MaxValue);
}
