using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>Decides what happens when the server begins a match without waiting for the player.</summary>
internal static class ForcedStarts
{
    /// <param name="game">The match.</param>
    /// <param name="play">Makes what leads into it.</param>
    public static void Enter(GameID game, Func<Command> play)
    {
        var isOnTheWay = CommandRegistry.GetRunningCommands().OfType<PlayScheduledGame>().Any(other => other.LeadsInto(game));
        var way = isOnTheWay ? new Noop() : play();

        if (CommandRegistry.GetRunningCommands().OfType<EnterForcedStartGame>().FirstOrDefault() is { } running)
        {
            running.TurnTo(game, way);
        }
        else
        {
            CommandUtil.Execute(new EnterForcedStartGame(game, way));
        }
    }
}
