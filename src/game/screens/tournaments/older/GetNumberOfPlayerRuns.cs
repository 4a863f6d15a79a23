using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Asks how often the player has entered.</summary>
[VrkJsonMessage]
public sealed class GetNumberOfPlayerRuns(TournamentID tournamentID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;
}
