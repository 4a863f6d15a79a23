namespace vrk.core.decks;

/// <summary>Decides what data belongs to a deck.</summary>
public interface IDeckFactory
{
    DeckComponent Create(SerializableDeck deck);

    /// <summary>The player has just got or made this one. All others are there already, or are only shown, like those of a run.</summary>
    void Receive(DeckComponent deck);
}
