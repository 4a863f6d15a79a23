using vantrel.decks.formats;
using vrk.core.decks;
using vrk.core.ui;

namespace vantrel.decks.select;

/// <summary>Turns the control beside it off while the player has as many decks of the shown flavour as there can be.</summary>
public sealed class DisableAtMaxDecks : VersionedSubscriber<DeckFormatData>, ISelectableValidatorWithTooltip
{
    private DeckValidationProvider formats = null!;

    public bool Validate { get; private set; } = true;

    public bool enabled => ActiveAndEnabled;

    public LocalizableText? DisabledTooltip { get; private set; }

    protected override ulong version => base.version + formats.Version + Decks.Find().Version;

    protected override void start() => formats = Finder.FindOrThrow<DeckValidationProvider>();

    protected override void dirtyUpdate()
    {
        var flavor = Model!.DeckFlavor ?? DeckFormatData.DefaultDeckFlavor;
        Validate = !formats.Initialized || formats.DeckFlavorValidForMaxDeckCount(flavor);
        DisabledTooltip = new LocalizableText($"deckbuilder.import.decklimit.failed.{flavor}");
    }
}
