using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>A round has begun for the player.</summary>
public sealed class TournamentV2RoundStarted : NetworkMessageEvent, ITournamentV2PlayerUpdate
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("Round")]
    public TournamentV2RoundData? Round { get; set; }

    [JsonName("Player")]
    public TournamentV2Player? Player { get; set; }

    public TournamentV2Player? PlayerData => Player;
}
