using vantrel.preferences;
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
        // It also goes on by itself where a deck of its flavour is shown, which is no choice of the player's.
        if (isOn && Model is not null && Model.CurrentFlavor != deckFlavor)
        {
            Model.CurrentFlavor = deckFlavor;
            Prefs.Instance.PreferredDeckFlavor.Set(deckFlavor);
        }
    }
}
