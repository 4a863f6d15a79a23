using System.Collections;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.tournaments.live;

/// <summary>Calls the player to where others wait for them: on each screen to which they come, until they have answered there or that is over.</summary>
public abstract class CallPlayer : Command
{
    /// <summary>It never hides the board, and comes although other questions wait there.</summary>
    private static readonly VantrelPromptDisplayData onBoard = new(showModalBG: false, syncInputLayerToScope: false) { ComesInMatches = true };

    /// <summary>So long players take to read on the tournament's own screen that it begins, in seconds.</summary>
    private const double timeToRead = 5;

    private CallPrompt? prompt;

    /// <summary>Whoever would rather do something else is reminded, but not kept from it.</summary>
    private bool hasAnswered;

    /// <summary>Whether nobody waits for the player any more.</summary>
    protected abstract bool isOver { get; }

    /// <summary>What it is about. Nobody is called twice at the same time for the same, such as when that begins while they sign in.</summary>
    protected abstract object cause { get; }

    protected override IEnumerator execute()
    {
        if (CommandRegistry.GetRunningCommands().OfType<CallPlayer>().Any(other => other != this && cause.Equals(other.cause)))
        {
            yield break;
        }

        var (last, mutex) = (null as Scene, Finder.FindOrThrow<TransitionMutex>());
        var start = Time.Unscaled;

        while (!isOver)
        {
            // Another match's board is another screen, even if nobody has looked at what came between.
            var (current, scene) = (Engine.Current.Scenes.Current, VtrScenesUtil.GetCurrentVtrScene());

            // Whoever wanted to go, and then kept what that would have cost them, may have meant the others by it: they choose once more.
            if (prompt is { HasStayed: true })
            {
                (prompt, last) = (null, null);
            }

            if (current == last || scene == VtrScenes.Rewards || isBusy(scene))
            {
                yield return null;
                continue;
            }

            // Whoever is led on from there already would be led to two places. They are called where they arrive.
            if (VtrScenesUtil.IsPassedThrough(scene) && scene is not (VtrScenes.MatchQueue or VtrScenes.Playmat or VtrScenes.Cinematic))
            {
                last = current;
                continue;
            }

            // Whoever looks for another match has time for this. As the board is made ready meanwhile, they seem to be on the way elsewhere.
            if (scene == VtrScenes.MatchQueue && Finder.TryFind(out MatchQueueScene? queue))
            {
                if (!hasAnswered)
                {
                    queue.Event_CancelQueue();
                }

                last = current;
                continue;
            }

            // A question that is asked too early goes with the screen that the player just leaves.
            if (mutex.Transitioning)
            {
                yield return null;
                continue;
            }

            // The tournament's own screen says it as it begins. Whatever lies over that hides it: the player's friends, a card, or another question.
            var saysItself = last is null && scene == VtrScenes.Tournaments;
            var isHidden = saysItself && EventSystem.Current.IsCovered(1);

            if (saysItself && !isHidden && isThere(scene) && Time.Unscaled < start + timeToRead)
            {
                yield return null;
                continue;
            }

            last = current;
            var (isOnBoard, scope) = scene == VtrScenes.Playmat ? (true, VantrelModalScope.Notifications) : (false, VantrelModalScope.Application);

            if ((isThere(scene) && !isHidden) || !PrompterUtil.IsPrompterAvailable(scope))
            {
                continue;
            }

            prompt = makePrompt();
            var asking = CommandUtil.Execute(new DisplayVantrelPrompt(scope, prompt, isOnBoard ? onBoard : null));

            while (!asking.IsEnded)
            {
                prompt.Resolved |= isOver || PlayScheduledGame.IsOnTheWay;
                yield return null;
            }

            hasAnswered |= prompt.Resolved;
        }
    }

    protected abstract CallPrompt makePrompt();

    /// <summary>Whether the player is where it would lead them.</summary>
    protected abstract bool isThere(VtrScenes scene);

    /// <summary>Whether they are to be called later on the same screen.</summary>
    protected virtual bool isBusy(VtrScenes scene) => prompt?.ReadyCommand is { Started: true, Completed: false } || PlayScheduledGame.IsOnTheWay;
}
