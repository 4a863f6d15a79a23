/*
 * Collects two player names in a prompt and, if both are filled in, runs the command that invites
 * them, chained behind the scene transition's endorsement.
 */
using System.Collections;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.match.observing.staff;

/// <summary>Asks staff who is to play for them.</summary>
public sealed class PromptToStartAdminInviteGame : Command
{
    protected override IEnumerator execute()
    {
        var prompt = new AdminInvitePrompt();
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, prompt);

        // A null result ends the command before the names are looked at, so no error is logged
        // then.
        if (prompt.Result is null)
        {
            yield break;
        }

        // One blank name is enough to stop: nothing is requested, and the prompt isn't shown
        // again.
        if (string.IsNullOrWhiteSpace(prompt.Player1Name) || string.IsNullOrWhiteSpace(prompt.Player2Name))
        {
            Log.Error("Creating an admin game requires inviting two players by name.");
        }
        else
        {
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new PlayAdminInviteGame(prompt.Player1Name, prompt.Player2Name)));
        }
    }
}
