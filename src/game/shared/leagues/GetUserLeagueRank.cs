using System.Collections;
using vantrel.leagues.messages;
using vrk.core.errors;
using vrk.core.leaderboards;

namespace vantrel.leagues;

/// <summary>Asks for the player's place on one ladder. It ends with the session, or after ten seconds.</summary>
public sealed class GetUserLeagueRank(VantrelLeagues league) : Command, IFailable
{
    /// <summary>In seconds.</summary>
    private const float patience = 10;

    /// <summary>From 1; null if the player has none, or nobody knows it.</summary>
    public int? Rank { get; private set; }

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        var board = Array.Find(Leaderboards.All, one => one.League == league).Board
            ?? throw new NotImplementedException($"GetUserLeagueRank does not yet handle league mode {league}");
        var request = new WriteToSessionAndAwaitResponse<LeaderBoardUserRank>(
            SessionProvider.Find(), new VantrelGetUsersRank { BoardNames = [board] }, answer => answer.Entries?.ContainsKey(board) == true);
        yield return request.InterruptAfter(patience);
        Rank = request.Response?.Entries?[board] is { Rank: > 0 and var rank } ? rank : null;
        Status = request.Response is null ? CoreErrors.UNEXPECTED_EXCEPTION : ErrorInfo.NONE;
    }
}
