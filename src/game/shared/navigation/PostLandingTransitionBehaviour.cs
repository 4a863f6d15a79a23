using System.Collections;

namespace vantrel.navigation;

/// <summary>Tells the player who comes to the home screen what is new. So far there is nothing to tell.</summary>
public sealed class PostLandingTransitionBehaviour : PostSceneTransitionBehaviour
{
    public override IEnumerator OnTransitionFinished()
    {
        yield break;
    }
}
