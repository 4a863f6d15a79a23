using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Keeps the deck that the player has built of a run's cards.</summary>
[VrkJsonMessage]
public sealed class TournamentV2SaveLimitedDeck(TournamentID tournamentID, TournamentEntryID playerID, SerializableDeck deck)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;

    [JsonName("Deck")]
    public SerializableDeck Deck => deck;
}
