/*
 * Sends the top of each requested board, keyed by the board's name. Names that aren't in
 * Boards.Ladders are left out of the answer instead of failing the request.
 */
using vantrel.server.accounts;
using vantrel.server.leagues;
using vantrel.server.sessions;

namespace vantrel.server.conversations.leagues;

/// <summary>Asks who is ahead.</summary>
internal sealed class GetLeaderBoardRankings : Request
{
    /// <summary>However many a client wants.</summary>
    private const int most = 200;

    public required string[] BoardNames { get; init; }

    public required int Count { get; init; }

    protected override void Answer(Session session, Account account)
    {
        // Players stand among those of the present season.
        _ = session.Server.Leagues.StandingsOf(account);
        // OfType drops nulls, which ContainsKey would throw on, and Distinct prevents duplicate
        // keys in ToDictionary. A Count of 500 gives at most 200 entries, and -3 gives none.
        session.Send(new LeaderBoardRankings(BoardNames.OfType<string>()
            .Where(Boards.Ladders.ContainsKey)
            .Distinct()
            .ToDictionary(static name => name, name => session.Server.Leagues.Boards.Of(name, account).Take(Math.Clamp(Count, 0, most)).ToArray())));
    }
}

internal sealed record LeaderBoardRankings(Dictionary<string, LeaderBoardEntry[]> Entries);
