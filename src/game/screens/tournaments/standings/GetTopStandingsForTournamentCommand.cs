using System.Collections;
using vantrel.tournaments.data;
using vantrel.tournaments.messages;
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
        var request = new WriteToSessionAndAwaitResponse<TournamentV2TopLeaderboard>(
            SessionProvider.Find(), new GetTournamentV2TopLeaderboard(tournamentID, standingsCount + skipTop, null), answer => tournamentID.Equals(answer.TournamentID));
        yield return request;

        foreach (var (i, standing) in (request.Response?.Standings ?? []).Index().Skip(skipTop))
        {
            TournamentStandings[i + 1] = new TournamentMatchPlayerData(standing);
        }

        PlayerRank = request.Response?.PlayerRank;
        PlayerStanding = TournamentStandings.GetValueOrDefault(PlayerRank ?? 0);
    }
}
