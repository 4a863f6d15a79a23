/*
 * Requests a match for one round of a run, and can be cancelled while it is pending because it
 * supplies its own cancel message.
 */
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.tournaments.messages;

/// <summary>Asks for the next match of a run.</summary>
[VrkJsonMessage]
public sealed class StartTournamentV2Game(
    TournamentID tournamentID, TournamentEntryID playerID, TournamentRoundID roundID, DeckID? deckID, Guid? additionalSelection) : ICancellableZarnRequest
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;

    [JsonName("RoundID")]
    public TournamentRoundID RoundID => roundID;

    /// <summary>
    /// Null when the request names no deck.
    /// </summary>
    [JsonName("DeckID")]
    public DeckID? DeckID => deckID;

    [JsonName("AdditionalSelection")]
    public Guid? AdditionalSelection => additionalSelection;

    /// <summary>
    /// The cancel message is built without the tournament, entry or round of this request.
    /// </summary>
    public object GetCancelMessage() => new CancelMatchRequest();
}
