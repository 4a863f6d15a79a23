using vantrel.campaigns.nodes;
using vrk.core.data;

namespace vantrel.campaigns.road;

/// <summary>Gives the map what it shows: the campaign in which the player is, and what is chosen there.</summary>
public sealed class CurrentCampaignStateProvider : Component
{
    /// <summary>The one on the same object.</summary>
    public SubscriptionProvider Provider { get; private set; } = null!;

    /// <summary>Chooses what the player saw first.</summary>
    public void ResetToInitialNode()
    {
        AdvancedCampaignContext.Find()!.GetInitialChapterAndNodeSelection(out var chapter, out var node);
        Provider.Data!.GetOne<SelectedData<int>>().Selected = chapter;
        Provider.Data.GetOne<SelectedData>().Selected = node;
    }

    protected override void OnStarted()
    {
        Provider = this.GetComponentOrThrow<SubscriptionProvider>();

        // Links lead here without saying which campaign.
        if (AdvancedCampaignContext.Find() is null && findOpenCampaign() is { } open)
        {
            CommandUtil.Execute(new CreateAdvancedCampaignContext(open));
        }

        if (AdvancedCampaignContext.Find() is not { } context
            || !Finder.FindOrThrow<AdvancedCampaignProvider>().All.TryGetValue(context.CampaignID, out var campaign))
        {
            return;
        }

        context.GetInitialChapterAndNodeSelection(out var chapter, out var node);

        // Behind a campaign that is over its last place stays chosen.
        node ??= campaign.GetOne<AdvancedCampaignNodeData>().AllNodes.LastOrDefault();
        var map = campaign.Clone();
        map.Add(new SelectedData<int>(Math.Max(chapter, 0)), new SelectedData(node));
        Provider.Data = map;
    }

    private static CampaignID? findOpenCampaign()
    {
        var all = Finder.FindOrThrow<AdvancedCampaignProvider>().All;
        return all.FirstOrDefault(static campaign => campaign.Value.GetOne<AdvancedCampaignNodeData>().GetFirstAvailableNode() is not null).Key
            ?? all.Keys.FirstOrDefault();
    }
}
