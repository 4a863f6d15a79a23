using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Keeps the deck that the player has built for a run.</summary>
[VrkJsonMessage]
public sealed class SaveLimitedDeck(TournamentEntryID entryID, SerializableDeck deck)
{
    [JsonName("EntryID")]
    public TournamentEntryID EntryID => entryID;

    [JsonName("Deck")]
    public SerializableDeck Deck => deck;
}
