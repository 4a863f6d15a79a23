using vantrel.navigation;

namespace vantrel.testing.curious;

/// <summary>The clocks of a player's game and of its server, which go together.</summary>
internal sealed class Clocks(Hands hands)
{
    /// <summary>For a match, in seconds.</summary>
    public const int LongestWait = 60;

    /// <summary>How long a frame takes while nobody looks, in seconds.</summary>
    private const double frameUnseen = 0.25;

    /// <summary>Since when the player waits for a match; null if they don't.</summary>
    private double? waitsSince;

    /// <summary>Where they were then. They may have come back meanwhile, and wait for another match.</summary>
    private Scene? waitsIn;

    /// <summary>How long the player has been waiting for a match, in seconds; null if they don't.</summary>
    public double? Waited => game.Host.RealTime - waitsSince;

    private SignedInGame game => hands.Game;

    /// <summary>The server's clock goes with the game's, which is quicker than life.</summary>
    /// <param name="more">So much passes at once, in seconds.</param>
    public void PassTime(double more = 0)
    {
        // First the server's: it would take a line that breaks after a night for one that was gone all night.
        game.Clock!.Moved = TimeSpan.FromSeconds(Math.Max(game.Host.RealTime + more, game.Clock.Moved.TotalSeconds));
        game.Host.RealTime += more;
        var screen = game.Engine.Scenes.Current;
        waitsSince = Hands.Screen != VtrScenes.MatchQueue ? null : screen == waitsIn ? waitsSince + more : game.Host.RealTime;
        waitsIn = screen;
    }

    /// <summary>Somebody else does something now. The game stands still, but the clock of its machine goes on with the server's.</summary>
    public void StandStill()
    {
        var (clock, since) = (game.Clock!, game.Clock!.Moved);
        game.Host.Ticking = () => (clock.Moved - since).TotalSeconds;
    }

    /// <summary>The game goes through what it has missed, as if its player had looked away. Of a long time that is the end.</summary>
    public void CatchUp()
    {
        var (now, missed) = (game.Host.RealTime, Math.Min(game.Host.Ticking(), LongestWait));
        game.Host.Ticking = static () => 0;

        for (game.Host.RealTime = now; missed > 0;)
        {
            var frame = missed > 1 ? frameUnseen : HeadlessGame.FrameTime;
            missed -= frame;
            game.Host.RealTime = now - frame;
            game.RunFrame(frame);
            hands.WaitForBoard();
            now = game.Host.RealTime;
        }
    }

    /// <summary>
    /// Gives the server time to tell it once more: what it had just told as a night passed is over when it arrives, and the game is a day behind for some
    /// seconds then.
    /// </summary>
    public void WaitForServersTime()
    {
        for (var tries = 1000; tries > 0 && Differ(game, TimeSpan.FromMinutes(1)); tries--)
        {
            Thread.Sleep(5);
            game.RunFrame(0.005);
            PassTime();
        }
    }

    /// <summary>Looks away for half a minute: no call is over sooner. The server looks for what is due only so often in real time.</summary>
    public void Rest()
    {
        for (var left = 120; left > 0; left--)
        {
            Thread.Sleep(5);
            game.RunFrame(frameUnseen);
            PassTime();
        }
    }

    /// <summary>Whether the game takes it to be another time than its server does. It hears of that only so often in real time.</summary>
    public static bool Differ(SignedInGame game, TimeSpan atLeast) =>
        SessionProvider.Find() is { Initialized: true } session
        && Math.Abs(session.ServerTimeNow.Timestamp - game.Clock!.GetUtcNow().ToUnixTimeMilliseconds()) > atLeast.TotalMilliseconds;
}
