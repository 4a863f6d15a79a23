using vantrel.campaigns;
using vantrel.navigation;

namespace vantrel.demoMode;

/// <summary>Leads back to where visitors begin, and has the next one find everything as the first one did.</summary>
public sealed class ResetDemoMode : Component
{
    public void ResetDemo()
    {
        if (DemoMode.Activated)
        {
            DemoCampaignUtils.ResetTutorialStateForDemo();
            CommandUtil.Execute(new SceneTransition(VtrScenes.Landing));
        }
    }
}
