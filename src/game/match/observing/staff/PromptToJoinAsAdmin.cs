/*
 * Shows a text prompt, waits for it to close, and turns the entered name into a command that
 * observes that player's game.
 */
using System.Collections;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.match.observing.staff;

/// <summary>Asks staff whose match they want to watch.</summary>
public sealed class PromptToJoinAsAdmin : Command
{
    protected override IEnumerator execute()
    {
        var prompt = new DismissableTextPromptWithData(
            "adminObserver.join.body", "prompt.generic.cancel", "prompt.generic.okay", "adminObserver.join.placeholderText", "adminObserver.join.title");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, prompt);

        // Dismissal is checked before the name, so that backing out with an empty field ends
        // quietly and logs no error.
        if (prompt.WasDismissed)
        {
            yield break;
        }

        if (string.IsNullOrWhiteSpace(prompt.Result))
        {
            Log.Error("Observing a game as an admin requires the name of the player you wish to observe.");
        }
        else
        {
            // The observing command is chained behind the scene transition's endorsement instead
            // of being started directly.
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new PlayAdminObserverGame(prompt.Result)));
        }
    }
}
