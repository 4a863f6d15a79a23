namespace vantrel.decks.edit.lists;

/// <summary>The cards beside a deck, of which it is built. Which of them are shown is the source's business.</summary>
public sealed class CollectionCards(CollectionSource source) : DeckEditList(source);
