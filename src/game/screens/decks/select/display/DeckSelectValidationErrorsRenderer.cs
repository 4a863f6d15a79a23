using vantrel.decks.formats;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;

namespace vantrel.decks.select.display;

/// <summary>Tells whether a deck can be played in the coming game, and why not: in its tooltip, and beside the deck where there is room.</summary>
public sealed class DeckSelectValidationErrorsRenderer : VersionedSubscriber<DeckComponent>
{
    [Authored]
    private StringTooltipSource tooltipSource = null!;

    [Authored]
    private Text? reasons;

    private IDeckSelector deckSelector = null!;
    private DeckValidationProvider deckValidationProvider = null!;
    private Collection collection = null!;

    [Authored("onValid")]
    private SceneEvent<bool> onValid { get; } = new();

    [Authored("onInvalid")]
    private SceneEvent<bool> onInvalid { get; } = new();

    /// <summary>Players get the cards that they lack, and read another language.</summary>
    protected override ulong version =>
        base.version + Versions.Of(deckSelector.DeckFormatData) + deckValidationProvider.Version + collection.Version + L.Version;

    protected override void start()
    {
        deckSelector = Finder.FindOrThrow<IDeckSelector>();
        deckValidationProvider = Finder.FindOrThrow<DeckValidationProvider>();
        collection = Collection.Find();
    }

    protected override void dirtyUpdate()
    {
        var isValid = deckValidationProvider.Allows(Model!, deckSelector.DeckFormatData.DeckFormatID, out var errors);
        tooltipSource.TooltipString = ValidationError.Explain(errors);

        if (reasons.Exists())
        {
            reasons.Value = ValidationError.Describe(errors);
        }

        onValid.Invoke(isValid);
        onInvalid.Invoke(!isValid);
    }
}
