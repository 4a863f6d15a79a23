/*
 * Reports one choice of the player's for a run, which may be tied to a round or to a league
 * interval.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Tells what the player has chosen to play with.</summary>
[VrkJsonMessage]
public sealed class SelectedSealedForTournamentV2(
    TournamentID tournamentID, TournamentEntryID playerID, TournamentRoundID? roundID, TournamentLeagueIntervalID? intervalID, WrappedID selection)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;

    /// <summary>
    /// Null when the choice belongs to no particular round; IntervalID may be left out in the same
    /// way, but the selection itself is required.
    /// </summary>
    [JsonName("RoundID")]
    public TournamentRoundID? RoundID => roundID;

    [JsonName("IntervalID")]
    public TournamentLeagueIntervalID? IntervalID => intervalID;

    [JsonName("Selection")]
    public WrappedID Selection => selection;
}
