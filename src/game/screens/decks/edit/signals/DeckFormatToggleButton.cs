using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vrk.engine.ui;

namespace vantrel.decks.edit.signals;

/// <summary>Stands beside a toggle that has the deck built for a way to play.</summary>
public abstract class DeckFormatToggleButton : VersionedSubscriber<DeckFormatData>
{
    private Toggle toggle = null!;

    public abstract string DeckFlavor { get; set; }

    protected override void start()
    {
        toggle = this.GetComponentOrThrow<Toggle>();
        toggle.OnChanged.AddListener(change);
    }

    protected override void dirtyUpdate() => toggle.SetQuietly(Model!.DeckFlavor == DeckFlavor);

    /// <summary>The sets of one way to play mean nothing in another.</summary>
    private void change(bool isOn)
    {
        // Of the other toggles in a group one has gone on already.
        if (ActiveAndEnabled && Model is not null && (isOn || Model.DeckFlavor == DeckFlavor))
        {
            Model.DeckFlavor = isOn ? DeckFlavor : DeckFormatData.DefaultDeckFlavor;
            Model.TryGetOne<SetFilterData>()?.Reset();
        }
    }
}
