using vantrel.decks.formats;
using vrk.core.decks;
using vrk.engine.ui;

namespace vantrel.decks.select;

/// <summary>Turns the control beside it off while the player has as many decks of the shown flavour as there can be.</summary>
public sealed class DisableAtMaxDecks : VersionedSubscriber<DeckFormatData>
{
    private DeckValidationProvider deckValidationProvider = null!;
    private Selectable selectable = null!;

    protected override ulong version => base.version + deckValidationProvider.Version + Decks.Find().Version;

    protected override void start() =>
        (deckValidationProvider, selectable) = (Finder.FindOrThrow<DeckValidationProvider>(), this.GetComponentOrThrow<Selectable>());

    protected override void dirtyUpdate()
    {
        if (deckValidationProvider.Initialized)
        {
            selectable.Interactable = deckValidationProvider.DeckFlavorValidForMaxDeckCount(Model!.DeckFlavor ?? "");
        }
    }
}
