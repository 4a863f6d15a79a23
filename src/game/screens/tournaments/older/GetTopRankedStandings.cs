using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Asks for the best of a tournament.</summary>
[VrkJsonMessage]
public sealed class GetTopRankedStandings(TournamentID tournamentID, int count)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("Count")]
    public int Count => count;
}
