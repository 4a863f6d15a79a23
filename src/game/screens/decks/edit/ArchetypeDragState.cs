/*
 * Keeps where a drag began together with its card; StartDrag and EndDrag replace both through one
 * private method.
 */
using vantrel.decks.model;

namespace vantrel.decks.edit;

/// <summary>Whether the player drags a card on the screen, and from where.</summary>
public sealed class ArchetypeDragState : VersionedDataComponent
{
    public enum DragStates
    {
        Off = 0,
        DraggingFromAvailable = 1,
        DraggingFromDeck = 2,
        DraggingFromSideboard = 3,
        DraggingFromConjure = 4,
    }

    public DragStates State { get; private set; }

    public ArchetypeStack? DraggingCard { get; private set; }

    public void StartDrag(DragStates state, ArchetypeStack card) => set(state, card);

    public void EndDrag() => set(DragStates.Off, card: null);

    private void set(DragStates state, ArchetypeStack? card)
    {
        (State, DraggingCard) = (state, card);
        // Marked after both values are set, and even if neither differs, so a repeated EndDrag
        // counts as a change too.
        markDirty();
    }
}
