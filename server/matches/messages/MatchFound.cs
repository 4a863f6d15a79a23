/*
 * Builds the message that tells one player which game they are in, with every setting as a text in
 * one dictionary. General entries come first, then those of what the game is played for, then
 * those for a series, a return or a break between games.
 */
using System.Text;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.matches.messages;

/// <summary>A match begins for the player, or goes on after they were away.</summary>
/// <param name="GameOptions">All values are texts.</param>
internal sealed record MatchFound(Guid GameID, Guid[] Players, Dictionary<string, string> GameOptions)
{
    public static MatchFound For(Game game, int seat, bool isBack = false, Guid? active = null, bool isBetweenGames = false)
    {
        // Seats are 0 and 1, so seat 1 gives 0 and seat 0 gives 1.
        var opponent = game.Players[1 - seat];
        var options = game.Options;

        // Clients know these two kinds, and others end their session.
        options["gameHandler"] = game.Players.All(player => player.IsPerson) ? "VantrelOneVsOne" : "VantrelSolitaire";
        options["ClientGameMode"] = game.For.Feature;
        options["GameModeDetails"] = game.Mode;
        options["OpponentName"] = opponent.Name;
        options["OpponentImage"] = opponent.Avatar.Picture;

        // These replace entries of the same name from above.
        foreach (var (name, value) in game.For.Options)
        {
            options[name] = value;
        }

        if (game.Series.HasSeveralGames)
        {
            options["2outof3Game"] = "true";
            // Winners holds seats: 0, 1 becomes both players' accounts in that order, as JSON
            // text.
            options["PlayerWonList"] = Encoding.UTF8.GetString(Json.Write(game.Series.Winners.Select(winner => game.Players[winner].AccountID).ToArray()));
        }

        if (isBack)
        {
            options["Reconnecting"] = "true";
            // Without an active player this is an empty text, not null.
            options["CurrentTurnPlayer"] = active.ToString()!;
        }

        if (isBetweenGames)
        {
            options["Sideboarding"] = "true";
        }

        return new(game.ID, [.. game.Players.Select(player => player.AccountID)], options);
    }
}
