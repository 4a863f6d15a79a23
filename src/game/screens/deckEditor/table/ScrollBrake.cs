using vantrel.decks.edit;
using vrk.engine.ui;

namespace vantrel.deckEditor.table;

/// <summary>Keeps the list on its object where it is while the player drags a card.</summary>
public sealed class ScrollBrake : VersionedSubscriber<ArchetypeDragState>
{
    protected override void dirtyUpdate() => this.GetComponentOrThrow<ScrollArea>().Enabled = Model!.DraggingCard is null;
}
