/*
 * Compares the format of the deck with one fixed ID at each update and sends the answer to one
 * event and its opposite to the other.
 */
using vantrel.decks.formats;
using vrk.core.decks;

namespace vantrel.decks.edit.signals;

/// <summary>Tells whether the deck is of a certain format.</summary>
public sealed class EventsForFixedDeckFormatSelected : VersionedSubscriber<DeckFormatData>
{
    [Authored]
    private string deckFormatIDString = "";

    [Authored]
    private SceneEvent<bool> onFormatSelected = new();

    [Authored]
    private SceneEvent<bool> onFormatNotSelected = new();

    private DeckFormatID deckFormatID = null!;

    /// <summary>
    /// Made once from the authored text, and needed before the first dirtyUpdate, which calls
    /// Equals on it.
    /// </summary>
    protected override void start() => deckFormatID = new DeckFormatID(deckFormatIDString);

    protected override void dirtyUpdate()
    {
        var isSelected = deckFormatID.Equals(Model!.DeckFormatID);
        onFormatSelected.Invoke(isSelected);
        onFormatNotSelected.Invoke(!isSelected);
    }
}
