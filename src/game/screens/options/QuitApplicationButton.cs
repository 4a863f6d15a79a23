using System.Collections;
using vantrel.match.state;
using vantrel.prompts;
using vrk.core.application;

namespace vantrel.options;

/// <summary>
/// Ends the game. Who leaves a match this way gives it up, if they say so, and once nobody has denied that they quit; who only closes the window may
/// come back.
/// </summary>
public sealed class QuitApplicationButton : Component, IBlockingApplicationQuitHandler
{
    private StepTask? leaving;
    private bool hasBegunQuit;

    public void QuitGame()
    {
        if (leaving is not { IsEnded: false })
        {
            leaving = StartTask(quit());
        }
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

    private IEnumerator quit()
    {
        var match = CurrentMatch.Instance;

        if (match.Exists() && match is { InMatch: true, IsObserving: false, ReceivedMatchEndMessage: false })
        {
            LocalizedString cost = match.DefeatCounts ? $"{L.LT("match.resign.question")}\n{L.LT("match.resign.counts")}" : "match.resign.question";
            var question = BinaryPrompt.BeforeLoss(cost, "match.resign.stay", "match.resign", "options.quit");
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);

            // Who hears meanwhile how it has ended wants to see that.
            if (!question.Result || match.ReceivedMatchEndMessage)
            {
                yield break;
            }
        }

        Log.Info("Quitting Game");
        hasBegunQuit = true;
        Finder.FindOrThrow<ExitApplicationControl>().RequestQuit();
    }
}
