using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.telling;

/// <summary>What players are told when a match or one of its games is over.</summary>
internal static class Endings
{
    public static GameMessage Of(MatchEnded ended, Game game)
    {
        Guid[] winners = ended.Winner is { } winner ? [game.Players[winner].AccountID] : [];
        var losers = game.Players.Where((_, seat) => seat != ended.Winner).ToDictionary(player => player.AccountID, _ => ended.Why.ToString());
        var isDraw = ended.Winner is null;
        return game.Series.IsOver ? new GameEnded(winners, losers, isDraw) : new MatchGameEnded(winners, losers, isDraw, game.Series.Played);
    }

    /// <param name="ended">None if nobody knows who would have won.</param>
    public static VantrelGameCompleted Results(Game game, MatchEnded? ended, DateTimeOffset now) => new(
        game.ID,
        ended is null ? [] : game.Players.Index().ToDictionary(
            player => player.Item.AccountID,
            player => ended.Winner is null ? "Draw" : player.Index == ended.Winner ? "Win" : "Loss"),
        game.For.Feature,
        now.ToUnixTimeMilliseconds());
}
