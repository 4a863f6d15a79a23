using System.Collections;
using vantrel.context;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.matchmaking;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>Asks the player on each screen, once, whether they play a match that waits for them, until it has begun or its time is up.</summary>
public sealed class DisplaySynchronousMatchReadyPrompt(SynchronousMatchReadyNotification message) : Command
{
    /// <summary>It never hides the board, and comes although other questions wait there.</summary>
    private static readonly VantrelPromptDisplayData onBoard = new(showModalBG: false, syncInputLayerToScope: false) { ComesInMatches = true };

    private readonly SessionProvider session = SessionProvider.Find();
    private readonly SessionID? signIn = SessionProvider.Find().SessionID;
    private bool matchFound;

    /// <summary>Whoever comes back is called anew.</summary>
    private bool hasSignedOut => !session.Initialized || !Equals(session.SessionID, signIn);

    private bool isOver => matchFound || hasSignedOut || session.ServerTimeNow >= message.ForceStartAt;

    protected override IEnumerator execute()
    {
        session.AddListener<MatchFound>(handleMatchFound);

        try
        {
            foreach (var step in follow())
            {
                yield return step;
            }
        }
        finally
        {
            session.RemoveListener<MatchFound>(handleMatchFound);
        }

        if (!matchFound && !hasSignedOut)
        {
            // Nobody can answer it any more.
            Notifications.Find().Acknowledge(message);
        }
    }

    private IEnumerable<object?> follow()
    {
        var (lastScene, prompt, mutex) = (VtrScenes.NONE, null as SynchronousMatchPrompt, Finder.FindOrThrow<TransitionMutex>());

        while (!isOver)
        {
            var scene = VtrScenesUtil.GetCurrentVtrScene();

            if (scene == lastScene || prompt?.ReadyCommand is { Started: true, Completed: false } || scene == VtrScenes.Rewards || isEndOfSameMatch(scene))
            {
                yield return null;
                continue;
            }

            // Whoever waits for another match has time for this one.
            if (scene == VtrScenes.MatchQueue && Finder.TryFind(out MatchQueueScene? queue))
            {
                queue.Event_CancelQueue();
                lastScene = scene;
                yield return null;
                continue;
            }

            // A question that is asked too early goes with the screen that the player just leaves.
            if (mutex.Transitioning)
            {
                yield return null;
                continue;
            }

            lastScene = scene;

            // The tournament's own screen calls them by itself.
            if (scene == VtrScenes.Tournaments && message is TournamentV2MatchReady { TournamentID: { } id }
                && ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)?.TournamentID.Equals(id) == true)
            {
                continue;
            }

            var isInMatch = scene == VtrScenes.Playmat;
            var scope = isInMatch ? VantrelModalScope.Notifications : VantrelModalScope.Application;

            if (!PrompterUtil.IsPrompterAvailable(scope))
            {
                yield return null;
                continue;
            }

            prompt = new SynchronousMatchPrompt(message);
            var asking = CommandUtil.Execute(new DisplayVantrelPrompt(scope, prompt, isInMatch ? onBoard : null));

            while (!asking.IsEnded)
            {
                prompt.Resolved |= isOver;
                yield return null;
            }
        }
    }

    /// <summary>Whether the game before in the same match is still on the board.</summary>
    private bool isEndOfSameMatch(VtrScenes scene) => scene == VtrScenes.Playmat && Finder.TryFind(out CurrentMatch? match) && match.GameID == message.GameID;

    private void handleMatchFound(MatchFound found) => matchFound |= found.GameID == message.GameID;
}
