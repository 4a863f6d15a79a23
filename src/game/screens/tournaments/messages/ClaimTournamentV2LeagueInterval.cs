/*
 * Carries a claim for one interval of a league round to the server, which takes tournament, entry,
 * round and interval together to name it.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Takes products of a league.</summary>
[VrkJsonMessage]
public sealed class ClaimTournamentV2LeagueInterval(
    TournamentID tournamentID, TournamentEntryID playerID, TournamentRoundID roundID, TournamentLeagueIntervalID intervalID, WrappedID? selection)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;

    [JsonName("RoundID")]
    public TournamentRoundID RoundID => roundID;

    [JsonName("IntervalID")]
    public TournamentLeagueIntervalID IntervalID => intervalID;

    /// <summary>
    /// Null when the claim is sent without a choice; the other IDs are required.
    /// </summary>
    [JsonName("Selection")]
    public WrappedID? Selection => selection;
}
