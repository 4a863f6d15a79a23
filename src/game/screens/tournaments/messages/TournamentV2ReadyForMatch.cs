/*
 * Carries the player's readiness for one live game, together with the deck and extra selection
 * they bring. SignalReadyForSynchronousTournamentGame creates it as its request.
 */
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.tournaments.messages;

/// <summary>The player is ready for a live match.</summary>
[VrkJsonMessage]
public sealed class TournamentV2ReadyForMatch(
    TournamentID tournamentID, TournamentEntryID playerID, GameID gameID, DeckID? deckID, ArchetypeID? additionalSelection) : IRequestForGame
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;

    [JsonName("GameID")]
    public GameID GameID => gameID;

    [JsonName("DeckID")]
    public DeckID? DeckID => deckID;

    /// <summary>
    /// Filled from the signal's totemID; an ArchetypeID here, where StartTournamentV2Game sends a
    /// Guid under the same name.
    /// </summary>
    [JsonName("AdditionalSelection")]
    public ArchetypeID? AdditionalSelection => additionalSelection;
}
