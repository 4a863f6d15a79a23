using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.core.decks;
using vrk.core.ui.lists;

namespace vantrel.decks.contents;

/// <summary>Lists the cards of a deck, each once.</summary>
public sealed class SetItemsFromDeckComponent : Subscriber<DeckComponent>
{
    [Authored]
    private ScrollGrid grid = null!;

    protected override void modelChanged()
    {
        var cards = new ArchetypeStacks(ArchetypeSourceData.Sources.DeckPreview, combinePremiums: true);
        cards.AddAllCounts(DeckUtil.GetMainDeck(Model!));
        var items = new VersionedList<DataComposition>();
        items.Set(new DeckSource(cards).Items.Select(static stack => stack.Composition!));
        grid.Model = items;
    }
}
