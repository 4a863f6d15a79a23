using System.Collections;
using vantrel.tournaments.data;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vrk.core.ids;

namespace vantrel.tournaments.standings;

/// <summary>Asks for the player's place in a tournament, and for those next to them.</summary>
/// <param name="skipTop">How many of the best are left out.</param>
public sealed class GetPlayerRankAndSurroundingStandingsCommand(TournamentID tournamentID, int above, int below, int skipTop) : Command
{
    /// <summary>By place. Empty if they have none, or if there was no answer.</summary>
    public SortedDictionary<int, TournamentMatchPlayerData> TournamentStandings { get; } = [];

    protected override IEnumerator execute()
    {
        if (VantrelTournamentUtil.IsLegacyTournament(tournamentID))
        {
            var older = new WriteToSessionAndAwaitResponse<AsyncTournamentLeaderboardPlayerRankAndSurroundingStandings>(
                SessionProvider.Find(), new GetPlayerRankAndSurroundingStandings(tournamentID, above, below), static _ => true);
            yield return older;

            // There ranks count from 0.
            foreach (var (rank, standing) in older.Response?.StandingMap ?? [])
            {
                TournamentStandings[rank + 1] = new TournamentMatchPlayerData(standing);
            }

            yield break;
        }

        var run = VantrelTournamentUtil.CurrentEntryID(tournamentID, requireActive: false);
        var request = new WriteToSessionAndAwaitResponse<TournamentV2PlayerLeaderboard>(
            SessionProvider.Find(), new GetTournamentV2PlayerLeaderboard(tournamentID, run, above, below), answer => tournamentID.Equals(answer.TournamentID));
        yield return request;

        foreach (var (place, standing) in request.Response?.Standings ?? [])
        {
            if (place > skipTop)
            {
                TournamentStandings[place] = new TournamentMatchPlayerData(standing);
            }
        }
    }
}
