using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.core.decks;
using vrk.core.ui.lists;

namespace vantrel.decks.contents;

/// <summary>Lists the cards of a deck, or those of its market, each once.</summary>
public sealed class SetItemsFromDeckComponent : Subscriber<DeckComponent>
{
    [Authored]
    private string pile = DeckConstants.GENERAL_PILE;

    [Authored]
    private ScrollGrid grid = null!;

    /// <summary>All that belongs to the list, for a pile that most decks don't have. Shows where there are cards in it.</summary>
    [Authored]
    private SceneObject? section;

    protected override void modelChanged()
    {
        var cards = new ArchetypeStacks(ArchetypeSourceData.Sources.DeckPreview, combinePremiums: true);

        if (Model!.Piles.TryGetValue(pile, out var counts))
        {
            cards.AddAllCounts(counts);
        }

        var items = new VersionedList<DataComposition>();
        items.Set(new DeckSource(cards).Items.Select(static stack => stack.Composition!));
        grid.Model = items;

        if (section.Exists())
        {
            section.SetActive(items.Count > 0);
        }
    }
}
