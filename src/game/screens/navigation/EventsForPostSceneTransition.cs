/*
 * Turns the end of a scene transition into an event that scene objects can listen to.
 */
using System.Collections;

namespace vantrel.navigation;

public sealed class EventsForPostSceneTransition : PostSceneTransitionBehaviour
{
    [Authored("onFinishedTransitionedToScene")]
    private SceneEvent onFinishedTransitionedToScene { get; } = new();

    public override IEnumerator OnTransitionFinished()
    {
        // Fires only once the enumerator is stepped, not on the call itself.
        onFinishedTransitionedToScene.Invoke();
        yield break;
    }
}
