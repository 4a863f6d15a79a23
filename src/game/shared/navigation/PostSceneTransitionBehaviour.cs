using System.Collections;

namespace vantrel.navigation;

/// <summary>Does something as soon as the player has arrived on its screen. Its object is tagged as a service.</summary>
public abstract class PostSceneTransitionBehaviour : Component
{
    public abstract IEnumerator OnTransitionFinished();
}
