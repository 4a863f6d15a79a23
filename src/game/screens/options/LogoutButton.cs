using System.Collections;
using vantrel.login;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.options;

/// <summary>
/// Signs the player out, if the screen may be left. What they tried out on the options around it is taken back. A match is there again when they are:
/// whoever opens the game after somebody else may find themselves in that one's.
/// </summary>
public sealed class LogoutButton : Component
{
    [Authored]
    private AudioVideoPreferences? audioVideoPreferences;

    public void Logout()
    {
        if (audioVideoPreferences.Exists())
        {
            audioVideoPreferences.Reset();
        }

        CommandUtil.Execute(leave());
    }

    private static IEnumerator leave()
    {
        if (CurrentMatch.Instance is var match && match.Exists() && match.GoesOnAlone)
        {
            var question = BinaryPrompt.BeforeLoss("session.disconnect.inMatch", "match.resign.stay", "options.account.signout", "options.account.signout");
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);

            // Who hears meanwhile how it has ended wants to see that.
            if (!question.Result || !match.GoesOnAlone)
            {
                yield break;
            }
        }

        yield return new EndorseSceneTransition().ThenMaybe(new Logout());
    }
}
