using vantrel.decks.formats;
using vantrel.ui.values;

namespace vantrel.deckEditor;

/// <summary>Says for which way to play the deck is.</summary>
public sealed class DeckFlavorLabel : TextRenderer<DeckFormatData>
{
    protected override void dirtyUpdate() => setText(L.LT(Model!.DeckFlavor == DeckFormatData.EXPEDITION_FLAVOR ? "decks.flavor.expedition" : "decks.flavor.all"));
}
