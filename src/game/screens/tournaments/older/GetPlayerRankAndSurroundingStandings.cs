using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Asks for the player's rank, and for those next to them.</summary>
[VrkJsonMessage]
public sealed class GetPlayerRankAndSurroundingStandings(TournamentID tournamentID, int above, int below)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("Above")]
    public int Above => above;

    [JsonName("Below")]
    public int Below => below;
}
