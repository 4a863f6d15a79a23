using System.Collections;
using vantrel.data;
using vantrel.login;
using vantrel.navigation;

namespace vantrel.runs.line;

/// <summary>Ends a run that is over and has brought nothing as soon as the player leaves its screen, so that they can begin another one.</summary>
public sealed class QuitNoRewardEventOnSceneTransition : Subscriber<GameModeData>
{
    [Authored]
    private EventData eventData = null!;

    public bool EventCompletedWithNoRewards => GameModeProvider.Find().GetStateForMode(eventData.GameMode) is { IsOverForNothing: true };

    /// <summary>Null if there is nothing to end.</summary>
    public Command? GetQuitEventCommand() => EventCompletedWithNoRewards ? eventData.GameQuitCommand() : null;

    /// <summary>The next screen can take the place of this one within a frame.</summary>
    protected override void onDisable()
    {
        if (Finder.TryFind(out TransitionMutex? mutex) && mutex.Transitioning && mutex.TransitioningTo != VtrScenes.Events
            && GetQuitEventCommand() is { } quit)
        {
            CommandUtil.Execute(quit);
        }
    }
}

/// <summary>Does the same before the player signs out.</summary>
public sealed class EventsPreLogoutHandler : PreLogoutHandler
{
    [Authored]
    private QuitNoRewardEventOnSceneTransition quitEventForNoRewards = null!;

    public override IEnumerator RunPreLogout()
    {
        if (quitEventForNoRewards.GetQuitEventCommand() is { } quit)
        {
            yield return quit;
        }
    }
}
