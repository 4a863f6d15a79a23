/*
 * Sends a request for a round's qualifiers, waits for the answer that names the same tournament,
 * and numbers the entries by their order in it, so the standings are to be read after the command
 * has been yielded.
 */
using System.Collections;
using vantrel.tournaments.data;
using vantrel.tournaments.messages;
using vrk.core.ids;

namespace vantrel.tournaments.standings;

/// <summary>Asks who goes on from a round.</summary>
public sealed class GetQualifiersForTournamentCommand(TournamentID tournamentID, TournamentRoundID roundID) : Command
{
    /// <summary>By place. Empty if there was no answer.</summary>
    public SortedDictionary<int, TournamentMatchPlayerData> TournamentStandings { get; } = [];

    protected override IEnumerator execute()
    {
        var request = new WriteToSessionAndAwaitResponse<TournamentV2QualifierLeaderboard>(
            SessionProvider.Find(), new GetTournamentV2QualifierLeaderboard(tournamentID, roundID), answer => tournamentID.Equals(answer.TournamentID));
        yield return request;

        foreach (var (i, standing) in (request.Response?.StandingMap ?? []).Index())
        {
            // The index counts from 0 and places from 1, so the first entry gets place 1.
            TournamentStandings[i + 1] = new TournamentMatchPlayerData(standing);
        }
    }
}
