using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>A run has got on.</summary>
public sealed class TournamentV2PlayerUpdated : NetworkMessageEvent, ITournamentV2PlayerUpdate
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("Player")]
    public TournamentV2Player? Player { get; set; }

    public TournamentV2Player? PlayerData => Player;
}
