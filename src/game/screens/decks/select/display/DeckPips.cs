using vantrel.cards;
using vantrel.ui.values;

namespace vantrel.decks.select.display;

/// <summary>Shows a sign for each colour of a deck, side by side.</summary>
public sealed class DeckPips : TextRenderer<ColorsData>
{
    protected override void dirtyUpdate() => setText(CardLook.Pips(Model!).Replace('\n', ' '));
}
