using vrk.engine.ui;

namespace vantrel.decks.select.filters;

/// <summary>A tab that shows the decks of one flavour, in which the next game is played then.</summary>
public sealed class DeckSelectFlavorToggle : Subscriber<DeckFlavorFilterData>
{
    [Authored]
    private string deckFlavor = "";

    public string DeckFlavor => deckFlavor;

    /// <summary>For the event of a <see cref="Toggle"/>.</summary>
    public void Event_ToggleChanged(bool isOn)
    {
        if (isOn)
        {
            Model?.CurrentFlavor = deckFlavor;
        }
    }
}
