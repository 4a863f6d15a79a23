namespace vrk.core.decks;

/// <summary>Decides what data belongs to a deck.</summary>
public interface IDeckFactory
{
    DeckComponent Create(SerializableDeck deck);
}
