using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>A message about one of the player's runs, as it stands now.</summary>
public abstract class TournamentV2PlayerMessage : NetworkMessageEvent, ITournamentV2PlayerUpdate
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("Player")]
    public TournamentV2Player? Player { get; set; }

    public TournamentV2Player? PlayerData => Player;
}
