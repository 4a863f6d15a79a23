/*
 * Puts a yes-or-no question to the player and waits for the prompt. A positive answer is then
 * passed on to three places: the stored preference, the server session and analytics.
 */
using System.Collections;
using vantrel.analytics;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.match.messages;

namespace vantrel.match.observing;

/// <summary>Asks whether nobody may watch the player's matches any more.</summary>
public sealed class ObserverDialogCommand : Command
{
    protected override IEnumerator execute()
    {
        var prompt = new BinaryPrompt("observer.kick.body.label", "observer.kick.no", "observer.kick.yes", "observer.kick.header.label", dismissChoice: false);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, prompt);

        // Both are needed: a prompt that closes without an answer changes nothing, and neither
        // does a no.
        if (prompt.Resolved && prompt.Result)
        {
            Prefs.Instance.IsObservable.Set(false);
            SessionProvider.Find().Write(new SetObservableStatus(false));
            AnalyticsManager.LogAnalyticsMessage(
                new AnalyticsOptionPrefChanges("GameplayPrefChanges", new Dictionary<string, string> { ["Enable Spectator Mode"] = "false" }));
        }
    }
}
