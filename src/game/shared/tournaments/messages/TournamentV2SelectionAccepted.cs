using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The server has taken the player's choice.</summary>
public sealed class TournamentV2SelectionAccepted : NetworkMessageEvent, ITournamentV2PlayerUpdate
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("IntervalID")]
    public TournamentLeagueIntervalID? IntervalID { get; set; }

    [JsonName("Player")]
    public TournamentV2Player? Player { get; set; }

    public TournamentV2Player? PlayerData => Player;
}
