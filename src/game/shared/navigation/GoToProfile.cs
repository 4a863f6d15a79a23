using System.Collections;
using vantrel.analytics;

namespace vantrel.navigation;

/// <summary>Leads the player to a page of the profile.</summary>
/// <param name="page">Null for the first one.</param>
/// <param name="fromScene">Where the player comes from, for reports; null for the present screen.</param>
public sealed class GoToProfile(string? page = null, string? fromScene = null) : Command
{
    protected override IEnumerator execute()
    {
        AnalyticsManager.LogSceneChangeMessage(nameof(VtrScenes.Profile), fromScene);
        ProfilePage.Find().Open = page;

        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Profile)
        {
            yield return new SceneTransition(VtrScenes.Profile);
        }
    }
}
