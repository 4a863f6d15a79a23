using vantrel.cards;
using vantrel.decks.edit.lists;
using vantrel.ui.values;

namespace vantrel.deckEditor;

/// <summary>Shows a sign for each colour of the deck.</summary>
public sealed class DeckColorsLabel : TextRenderer<DeckAndSideboardCards>
{
    protected override void dirtyUpdate() => setText(CardLook.Pips(Model!.GetAllColors().Order()).Replace('\n', ' '));
}
