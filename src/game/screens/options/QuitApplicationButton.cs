using System.Collections;
using vantrel.match.state;
using vrk.core.application;

namespace vantrel.options;

/// <summary>
/// Ends the game. Who leaves a match this way gives it up, once nobody has denied that they quit; who only closes the window may come back.
/// </summary>
public sealed class QuitApplicationButton : Component, IBlockingApplicationQuitHandler
{
    private bool hasBegunQuit;

    public void QuitGame()
    {
        Log.Info("Quitting Game");
        hasBegunQuit = true;
        Finder.FindOrThrow<ExitApplicationControl>().RequestQuit();
    }

    public Command HandleBlockingApplicationQuit() =>
        hasBegunQuit && CurrentMatch.Instance is var match && match.Exists() && match.InMatch ? resign(match).AsCommand() : new Noop();

    protected override void OnFrame()
    {
        if (hasBegunQuit && !Finder.FindOrThrow<ExitApplicationControl>().IsQuitting)
        {
            // Somebody has denied it.
            hasBegunQuit = false;
        }
    }

    /// <summary>Ends when the server has taken note of it.</summary>
    private static IEnumerator resign(CurrentMatch match)
    {
        match.Resign();

        while (!match.ReceivedMatchEndMessage && SessionProvider.Find().Initialized)
        {
            yield return null;
        }
    }
}
