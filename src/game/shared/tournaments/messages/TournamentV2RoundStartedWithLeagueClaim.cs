using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>A round of a league has begun, and brings products.</summary>
public sealed class TournamentV2RoundStartedWithLeagueClaim : NetworkMessageEvent, ITournamentV2PlayerUpdate
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("Round")]
    public TournamentV2RoundData? Round { get; set; }

    [JsonName("Player")]
    public TournamentV2Player? Player { get; set; }

    [JsonName("Claims")]
    public LeagueIntervalClaim[] Claims { get; set; } = [];

    public TournamentV2Player? PlayerData => Player;
}
