using System.Collections;
using vantrel.context;
using vantrel.decks.formats;
using vrk.engine.ui;

namespace vantrel.decks.select.filters;

/// <summary>A tab that shows the decks of one flavour, in which the next game is played then.</summary>
public sealed class DeckSelectFlavorToggle : Subscriber<DeckFlavorFilterData>
{
    public const string GameFormatContextName = "GameFormatContext";

    [Authored]
    private string deckFlavor = "";

    [Authored]
    private Toggle toggle = null!;

    public string DeckFlavor => deckFlavor;

    /// <summary>The screen opens on this tab.</summary>
    public void Event_SetInitialFlavor() => StartTask(setInitialFlavor());

    public void Event_ToggleChanged(bool isOn)
    {
        if (isOn && Model is { } filter)
        {
            filter.CurrentFlavor = deckFlavor;
            ContextObjectUtil.GetContextObjectByComponent<DeckFormatData>(GameFormatContextName)?.DeckFlavor = deckFlavor;
        }
    }

    private IEnumerator setInitialFlavor()
    {
        while (Model is null)
        {
            yield return null;
        }

        toggle.IsOn = true;
        Model.CurrentFlavor = deckFlavor;
    }
}
