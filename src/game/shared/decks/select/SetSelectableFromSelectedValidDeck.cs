/*
 * Sends listeners whether the selected deck may be played in the screen's current format, and
 * false when none is selected. The format comes from the IDeckSelector and the verdict from the
 * DeckValidationProvider, both looked up in start, before version can be read.
 */
using vantrel.decks.formats;
using vrk.core.data;
using vrk.core.decks;
using vrk.core.services;

namespace vantrel.decks.select;

/// <summary>Tells whether the chosen deck can be played.</summary>
public sealed class SetSelectableFromSelectedValidDeck : VersionedSubscriber<SelectedData>
{
    private IDeckSelector deckSelector = null!;
    private DeckValidationProvider deckValidationProvider = null!;

    [Authored("onSelectedDeckChanged")]
    private SceneEvent<bool> onSelectedDeckChanged { get; } = new();

    /// <summary>
    /// The verdict can change while the same deck stays selected, so format, rules and the deck's
    /// own edits count too; no deck adds 0.
    /// </summary>
    protected override ulong version =>
        base.version + deckSelector.DeckFormatData.Version + deckValidationProvider.Version + (selectedDeck?.Version ?? 0);

    private DeckComponent? selectedDeck => Model!.Selected?.TryGetOne<DeckComponent>();

    public void ClearSelection() => Model?.Selected = null;

    protected override void start() =>
        (deckSelector, deckValidationProvider) = (Finder.FindOrThrow<IDeckSelector>(), Finder.FindOrThrow<DeckValidationProvider>());

    protected override void dirtyUpdate() => onSelectedDeckChanged.Invoke(
        selectedDeck is { } deck && deckValidationProvider.Allows(deck, deckSelector.DeckFormatData.DeckFormatID, out _));
}
