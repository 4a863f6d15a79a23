using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The player has got products of a league.</summary>
public sealed class TournamentV2LeagueIntervalClaimResult : NetworkMessageEvent, ITournamentV2PlayerUpdate
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("IntervalID")]
    public TournamentLeagueIntervalID? IntervalID { get; set; }

    [JsonName("Player")]
    public TournamentV2Player? Player { get; set; }

    [JsonName("Packs")]
    public UnacknowledgedPack[] Packs { get; set; } = [];

    public TournamentV2Player? PlayerData => Player;
}
