using vantrel.decks.model;

namespace vantrel.deckEditor.table;

/// <summary>Takes copies of the card of its row out of the deck.</summary>
public sealed class SubtractFromStack : Subscriber<ArchetypeStack>
{
    public void SubtractOne() => Object.GetComponentInParents<DeckEditorMouseHandler>()!.SubtractOne(Model!);
}
