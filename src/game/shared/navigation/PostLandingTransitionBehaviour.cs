using System.Collections;
using vantrel.login.account;

namespace vantrel.navigation;

/// <summary>Tells the player who comes to the home screen what is new. So far that is only that guests can register.</summary>
public sealed class PostLandingTransitionBehaviour : PostSceneTransitionBehaviour
{
    public override IEnumerator OnTransitionFinished()
    {
        if (ShowRegistrationUpSellPrompt.IsWanted())
        {
            yield return new ShowRegistrationUpSellPrompt();
        }
    }
}
