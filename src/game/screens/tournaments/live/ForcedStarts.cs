using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>Decides what happens when the server begins a match without waiting for the player.</summary>
internal static class ForcedStarts
{
    /// <param name="game">The match.</param>
    /// <param name="play">Makes what leads into it.</param>
    public static void Enter<T>(GameID game, Func<T> play)
        where T : PlayScheduledGame
    {
        if (CommandRegistry.IsRunning<EnterForcedStartGame>())
        {
            return;
        }

        // Whoever has nothing left to choose is on the way already.
        var isOnTheWay = CommandRegistry.GetRunningCommands().OfType<T>().Any(other => other.DeckSelectionComplete && other.GameID == game);
        CommandUtil.Execute(new EnterForcedStartGame(game, isOnTheWay ? new Noop() : play(), suspendSessionImmediately: true));
    }
}
