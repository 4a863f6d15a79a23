using System.Collections;
using vantrel.analytics;

namespace vantrel.navigation;

/// <summary>Leads the player to the home screen.</summary>
/// <param name="fromScene">Where they come from, for reports; null for the present screen.</param>
/// <param name="checkNewQuests">Whether what is new there is shown at once.</param>
public sealed class GoToLanding(string? fromScene = null, bool checkNewQuests = true) : Command
{
    protected override IEnumerator execute()
    {
        AnalyticsManager.LogSceneChangeMessage(nameof(VtrScenes.Landing), fromScene);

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
