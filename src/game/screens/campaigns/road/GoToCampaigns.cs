using vantrel.navigation;

namespace vantrel.campaigns.road;

/// <summary>Leads back from a campaign: to the choice of campaigns, or home while there is nothing to choose yet.</summary>
public sealed class GoToCampaigns : Component
{
    public void Leave() => CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(
        Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial ? new GoToLanding() : new GoToCampaignSelect()));
}
