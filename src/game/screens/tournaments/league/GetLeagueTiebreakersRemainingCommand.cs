using System.Collections;
using vantrel.tournaments.older;
using vrk.core.ids;

namespace vantrel.tournaments.league;

/// <summary>Asks how many matches a run in a league of the older kind has left that only decide between equals.</summary>
public sealed class GetLeagueTiebreakersRemainingCommand(TournamentID tournamentDefID, TournamentEntryID entryID) : Command
{
    /// <summary>Null if there was no answer.</summary>
    public LeagueTiebreakersRemaining? Result { get; private set; }

    protected override IEnumerator execute()
    {
        var request = new AskOlderTournament<LeagueTiebreakersRemaining>(
            new GetLeagueTiebreakersRemaining(tournamentDefID, entryID),
            answer => tournamentDefID.Equals(answer.TournamentDefID) && entryID.Equals(answer.EntryID));
        yield return request;
        Result = request.SuccessResponse;
    }
}
