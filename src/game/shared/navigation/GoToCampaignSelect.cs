using System.Collections;
using vantrel.analytics;
using vantrel.campaigns;

namespace vantrel.navigation;

/// <summary>Leads the player to the choice of campaigns.</summary>
/// <param name="fromScene">Where they come from, for reports; null for the present screen.</param>
/// <param name="targetCampaignID">The campaign that is chosen there at first; null for none.</param>
public sealed class GoToCampaignSelect(string? fromScene = null, CampaignID? targetCampaignID = null) : Command
{
    protected override IEnumerator execute()
    {
        AnalyticsManager.LogSceneChangeMessage(nameof(VtrScenes.CampaignSelect), fromScene);

        if (targetCampaignID is not null)
        {
            CommandUtil.Execute(new CreateCampaignSelectContext(targetCampaignID));
        }

        yield return new SceneTransition(VtrScenes.CampaignSelect);
    }
}
