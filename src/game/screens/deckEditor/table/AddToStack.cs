using vantrel.decks.model;

namespace vantrel.deckEditor.table;

/// <summary>Puts more copies of the card of its row into the deck.</summary>
public sealed class AddToStack : Subscriber<ArchetypeStack>
{
    public void AddOne() => Object.GetComponentInParents<DeckEditorMouseHandler>()!.AddOne(Model!);
}
