using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>A run has got on.</summary>
public sealed class TournamentV2PlayerUpdated : TournamentV2PlayerMessage
{
    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }
}
