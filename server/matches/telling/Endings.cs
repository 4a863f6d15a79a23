using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.telling;

/// <summary>What players are told when a match is over.</summary>
internal static class Endings
{
    public static GameEnded Of(MatchEnded ended, IReadOnlyList<Participant> players) => new(
        ended.Winner is { } winner ? [players[winner].AccountID] : [],
        players.Where((_, seat) => seat != ended.Winner).ToDictionary(player => player.AccountID, _ => ended.Why.ToString()),
        Draw: ended.Winner is null);

    public static VantrelGameCompleted Results(Guid game, MatchEnded ended, IReadOnlyList<Participant> players, DateTimeOffset now) => new(
        game,
        players.Index().ToDictionary(
            player => player.Item.AccountID,
            player => ended.Winner is null ? "Draw" : player.Index == ended.Winner ? "Win" : "Loss"),
        "Versus",
        now.ToUnixTimeMilliseconds(),
        [],
        []);
}
