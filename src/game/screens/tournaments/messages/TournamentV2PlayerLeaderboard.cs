using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The player and those around them, by their ranks.</summary>
public sealed class TournamentV2PlayerLeaderboard : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("Standings")]
    public Dictionary<int, TournamentV2Standing> Standings { get; set; } = [];
}
