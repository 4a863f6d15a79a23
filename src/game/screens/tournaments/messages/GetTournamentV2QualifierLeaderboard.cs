/*
 * Requests the qualifier standings of one round, so both the tournament and the round must be
 * known beforehand.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Asks who has qualified.</summary>
[VrkJsonMessage]
public sealed class GetTournamentV2QualifierLeaderboard(TournamentID tournamentID, TournamentRoundID roundID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("RoundID")]
    public TournamentRoundID RoundID => roundID;
}
