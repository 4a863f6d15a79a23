using vantrel.decks.formats;
using vrk.engine.ui;

namespace vantrel.decks.select.filters;

/// <summary>Sets the rules by which the decks of a tab are checked.</summary>
public sealed class DeckSelectFormatToggleButton : VersionedSubscriber<DeckFormatData>
{
    [Authored]
    private DeckSelectFlavorToggle flavorToggle = null!;

    private Toggle toggle = null!;

    protected override void start()
    {
        toggle = this.GetComponentOrThrow<Toggle>();
        toggle.OnChanged.AddListener(change);
    }

    protected override void dirtyUpdate()
    {
        if (Model!.DeckFlavor == flavorToggle.DeckFlavor)
        {
            toggle.IsOn = true;
        }
    }

    private void change(bool isOn)
    {
        // Of the other tabs in a group one has gone on already.
        if (Model is not null && (isOn || Model.DeckFlavor == flavorToggle.DeckFlavor))
        {
            Model.DeckFlavor = isOn ? flavorToggle.DeckFlavor : DeckFormatData.DefaultDeckFlavor;
        }
    }
}
