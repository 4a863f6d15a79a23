using System.Collections;
using vrk.core.commands;
using vrk.core.services;

namespace vantrel.navigation;

/// <summary>Leads the player to the home screen.</summary>
/// <param name="checkNewQuests">Whether what is new there is shown at once.</param>
public sealed class GoToLanding(bool checkNewQuests = true) : Command
{
    protected override IEnumerator execute()
    {
        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing)
        {
            yield break;
        }

        yield return new SceneTransition(VtrScenes.Landing, autoPerformPostTransitionBehaviours: false);

        // Another transition may have been quicker.
        if (checkNewQuests && VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.Landing or VtrScenes.DemoLanding)
        {
            yield return Finder.FindOrThrow<PostLandingTransitionBehaviour>().OnTransitionFinished();
        }
    }
}
