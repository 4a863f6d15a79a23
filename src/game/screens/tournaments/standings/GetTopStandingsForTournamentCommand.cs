using System.Collections;
using vantrel.tournaments.data;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vrk.core.ids;

namespace vantrel.tournaments.standings;

/// <summary>Asks for the best of a tournament.</summary>
/// <param name="tournamentID">The tournament.</param>
/// <param name="standingsCount">How many are wanted.</param>
/// <param name="skipTop">How many are left out before them. The others keep their places.</param>
public sealed class GetTopStandingsForTournamentCommand(TournamentID tournamentID, int standingsCount, int skipTop) : Command
{
    /// <summary>By place. Empty if there was no answer.</summary>
    public SortedDictionary<int, TournamentMatchPlayerData> TournamentStandings { get; } = [];

    public int? PlayerRank { get; private set; }

    /// <summary>Null if they aren't among them.</summary>
    public TournamentMatchPlayerData? PlayerStanding { get; private set; }

    protected override IEnumerator execute()
    {
        if (VantrelTournamentUtil.IsLegacyTournament(tournamentID))
        {
            var older = new WriteToSessionAndAwaitResponse<AsyncTournamentLeaderboardTopRankedStandings>(
                SessionProvider.Find(), new GetTopRankedStandings(tournamentID, standingsCount), static _ => true);
            yield return older;

            foreach (var (i, standing) in (older.Response?.Standings ?? []).OrderByDescending(static one => one.Points).Index())
            {
                TournamentStandings[i + 1] = new TournamentMatchPlayerData(standing);
            }

            // There ranks count from 0.
            PlayerRank = older.Response?.PlayerRank is >= 0 and var rank ? rank + 1 : null;
            PlayerStanding = older.Response?.PlayerStanding is { } own ? new TournamentMatchPlayerData(own) : null;
            yield break;
        }

        var request = new WriteToSessionAndAwaitResponse<TournamentV2TopLeaderboard>(
            SessionProvider.Find(), new GetTournamentV2TopLeaderboard(tournamentID, standingsCount + skipTop, null),
            answer => tournamentID.Equals(answer.TournamentID));
        yield return request;

        foreach (var (i, standing) in (request.Response?.Standings ?? []).Index().Skip(skipTop))
        {
            TournamentStandings[i + 1] = new TournamentMatchPlayerData(standing);
        }

        PlayerRank = request.Response?.PlayerRank;
        PlayerStanding = TournamentStandings.GetValueOrDefault(PlayerRank ?? 0);
    }
}
