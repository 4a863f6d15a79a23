using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Takes what the player's rank has brought.</summary>
[VrkJsonMessage]
public sealed class ClaimAsyncTournamentLeaderboardReward(TournamentID tournamentID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;
}
