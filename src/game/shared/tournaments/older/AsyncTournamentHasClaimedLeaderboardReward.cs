using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Whether the player has what their rank brings.</summary>
public sealed class AsyncTournamentHasClaimedLeaderboardReward : NetworkMessageEvent
{
    [JsonName("tournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("claimed")]
    public bool Claimed { get; set; }
}
