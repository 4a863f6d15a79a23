using vantrel.decks.formats;
using vrk.core.ui;
using vrk.engine.ui;

namespace vantrel.deckEditor.hand;

/// <summary>
/// A first hand can be drawn of a deck that could nearly be played. Whoever sees one can always go back, also if they have changed the deck meanwhile.
/// </summary>
public sealed class SampleHandDeckIsValidValidator : VersionedSubscriber<DeckFormatData>, ISelectableValidator
{
    /// <summary>Leads to a first hand, and back.</summary>
    [Authored]
    private Toggle toggle = null!;

    private DeckEditScene scene = null!;
    private bool isValid;

    public bool enabled => Enabled;

    public bool Validate => isValid || toggle.IsOn;

    protected override ulong version => base.version + scene.Model.InProgressVersion;

    protected override void start() => scene = Finder.FindOrThrow<DeckEditScene>();

    protected override void dirtyUpdate() => isValid = DeckValidationFactory.GetSampleHandValidator(Model!)?.Validate(scene.Model.InProgressPiles) == true;
}
