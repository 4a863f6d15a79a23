using System.Collections;
using vantrel.context;
using vantrel.navigation;
using vantrel.notices;
using vrk.core.notifications;

namespace vantrel.leagues;

/// <summary>Shows something on the screen of leagues until the player goes on. Then, and only then, its notification is gone.</summary>
public abstract class PresentInLeagueScene(string contextName, object message, DataComponent data) : InterruptableScreenFlowCommand
{
    /// <summary>Only whoever has made it takes it away.</summary>
    private DataComposition? context;

    /// <summary>Whether the player has seen it. Otherwise it comes another time.</summary>
    public bool WasSeen { get; private set; }

    protected sealed override IEnumerator innerExecute()
    {
        if (ContextObjectUtil.HasContextObject(contextName))
        {
            Log.Error($"{contextName} is shown already.");
            yield break;
        }

        var other = new WaitForOtherTransition();
        yield return other;

        if (other.IsInMatch)
        {
            Interrupt();
            yield break;
        }

        var state = new PlayerAcknowledgementState();
        context = ContextObjectUtil.CreateContextObject(contextName);
        context.Add(state, data);

        // It may still tell of the match, just where the badge is going to be.
        Toaster.Clear();

        // The screen reads what it shows as it comes.
        yield return new SceneTransition(VtrScenes.League);

        if (VisitScreen.IsMissing(VtrScenes.League))
        {
            removeContext();
            yield break;
        }

        yield return waitUntilSeen(VtrScenes.League, state);
        removeContext();
        WasSeen = true;

        if (Notifications.Find() is { Initialized: true } notifications)
        {
            notifications.Acknowledge(message);
        }
    }

    protected sealed override void cleanupOnInterrupt() => removeContext();

    private void removeContext()
    {
        ContextObjectUtil.CleanupContextObject(contextName, context);
        context = null;
    }
}
