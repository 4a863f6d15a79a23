using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>How often the player has entered a tournament.</summary>
public sealed class AsyncTournamentNumberOfPlayerRuns : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("Runs")]
    public int Runs { get; set; }
}
