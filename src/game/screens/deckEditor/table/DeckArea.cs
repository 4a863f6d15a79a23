using vantrel.decks.edit.lists;
using vrk.core.ui.lists;

namespace vantrel.deckEditor.table;

/// <summary>Shows the cards of the pile that the player sees, in a list.</summary>
public sealed class DeckArea : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private ScrollGrid grid = null!;

    private readonly VersionedList<DataComposition> itemList = [];

    protected override void start() => grid.Model = itemList;

    protected override void dirtyUpdate() => itemList.Set(Model!.Items.Select(static stack => stack.Composition!));
}
