using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The server has taken the player's choice.</summary>
public sealed class TournamentV2SelectionAccepted : TournamentV2PlayerMessage
{
    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("IntervalID")]
    public TournamentLeagueIntervalID? IntervalID { get; set; }
}
