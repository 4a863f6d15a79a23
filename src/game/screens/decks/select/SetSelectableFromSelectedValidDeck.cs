/*
 * Reports through an event whether the chosen deck may be played. The deck and the confirmation
 * come from the model, the format from the screen's IDeckSelector, and the verdict from
 * DeckValidationProvider. The version sums up all of these, so a change in any of them has the
 * answer worked out again.
 */
using vantrel.context;
using vantrel.decks.formats;
using vrk.core.collection;
using vrk.core.data;
using vrk.core.decks;

namespace vantrel.decks.select;

/// <summary>Tells whether the player can go on with the chosen deck: it has to be legal, and confirmed.</summary>
public sealed class SetSelectableFromSelectedValidDeck : VersionedSubscriber<SelectedData>
{
    private IDeckSelector deckSelector = null!;
    private DeckValidationProvider deckValidationProvider = null!;
    private Collection collection = null!;

    [Authored("onSelectedDeckChanged")]
    private SceneEvent<bool> onSelectedDeckChanged { get; } = new();

    /// <summary>Players get the cards that they lack.</summary>
    protected override ulong version =>
        base.version + Versions.Of(deckSelector.DeckFormatData) + deckValidationProvider.Version + collection.Version
        + Versions.Of(selectedDeck) + Versions.Of(confirmation);

    private DeckComponent? selectedDeck => Model!.Selected?.TryGetOne<DeckComponent>();

    private PlayerAcknowledgementState? confirmation => Model!.TryGetOne<PlayerAcknowledgementState>();

    public void ClearSelection() => Model?.Selected = null;

    /// <summary>
    /// The version reads all three fields, so they have to be set before it is first asked for.
    /// </summary>
    protected override void start() => (deckSelector, deckValidationProvider, collection) =
        (Finder.FindOrThrow<IDeckSelector>(), Finder.FindOrThrow<DeckValidationProvider>(), Collection.Find());

    /// <summary>
    /// Without a confirmation in the data none is needed, but one with Acknowledged false gives
    /// false even for a legal deck. The errors are dropped here, as only the verdict counts.
    /// </summary>
    protected override void dirtyUpdate() => onSelectedDeckChanged.Invoke(
        selectedDeck is { } deck
            && confirmation is null or { Acknowledged: true }
            && deckValidationProvider.Allows(deck, deckSelector.DeckFormatData.DeckFormatID, out _));
}
