/*
 * Carries the best standings of a tournament and the player's own rank, which is null if the
 * message gives none.
 */
using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The best of a tournament.</summary>
public sealed class TournamentV2TopLeaderboard : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("Standings")]
    public TournamentV2Standing[] Standings { get; set; } = [];

    [JsonName("PlayerRank")]
    public int? PlayerRank { get; set; }
}
