using vantrel.decks.formats;
using vrk.core.ui;

namespace vantrel.deckEditor.hand;

/// <summary>A first hand can be drawn of a deck that could nearly be played.</summary>
public sealed class SampleHandDeckIsValidValidator : VersionedSubscriber<DeckFormatData>, ISelectableValidator
{
    private DeckEditScene scene = null!;

    public bool enabled => Enabled;

    public bool Validate { get; private set; }

    protected override ulong version => base.version + scene.Model.InProgressVersion;

    protected override void start() => scene = Finder.FindOrThrow<DeckEditScene>();

    protected override void dirtyUpdate() => Validate = DeckValidationFactory.GetSampleHandValidator(Model!)?.Validate(scene.Model.InProgressPiles) == true;
}
