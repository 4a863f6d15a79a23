using vantrel.campaigns;
using vantrel.match.start;
using vrk.engine.ui;

namespace vantrel.demoMode;

/// <summary>Has a visitor play: the campaign that is made for them, or else a match, at once and without a deck of their own.</summary>
public sealed class PlayDemoGameButton : Component
{
    public void Event_OnClick()
    {
        this.GetComponentOrThrow<Button>().Interactable = false;
        DemoCampaignUtils.ResetTutorialStateForDemo();
        var hasCampaign = Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns.All.ContainsKey(DemoCampaignUtils.DemoCampaignID);
        CommandUtil.Execute(hasCampaign ? new EnterAdvancedCampaign(DemoCampaignUtils.DemoCampaignID) : new PlaySoloDemoGame());
    }
}
