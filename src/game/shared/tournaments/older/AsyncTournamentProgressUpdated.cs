/*
 * Brings the new standing of one run.
 */
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>A run has got on.</summary>
public sealed class AsyncTournamentProgressUpdated : NetworkMessageEvent
{
    [JsonName("tournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("entryID")]
    public TournamentEntryID? EntryID { get; set; }

    /// <summary>
    /// A total, not an increase: the provider overwrites the run's figures with wins, losses and
    /// tiebreakers.
    /// </summary>
    [JsonName("wins")]
    public int Wins { get; set; }

    [JsonName("losses")]
    public int Losses { get; set; }

    /// <summary>
    /// Not copied to the run, as AsyncTournamentProgress has no field for it.
    /// </summary>
    [JsonName("rank")]
    public int rank { get; set; }

    [JsonName("tiebreakers")]
    public int Tiebreakers { get; set; }
}
