/*
 * Collects the nodes of all campaigns that have a SolitaireID and gives them, as two lanes, to the
 * SubscriptionProvider on the same object.
 */
using vantrel.campaigns;
using vantrel.campaigns.lanes;
using vantrel.campaigns.nodes;
using vantrel.cards;

namespace vantrel.scenes;

/// <summary>Puts those who wait along the roads into two lanes.</summary>
public sealed class TwoLanes : Component
{
    protected override void OnStarted()
    {
        var nodes = Finder.FindOrThrow<AdvancedCampaignProvider>().All.Values
            .SelectMany(static campaign => campaign.GetOne<AdvancedCampaignNodeData>().AllNodes)
            .Where(static node => node.GetOne<NodeData>().SolitaireID is not null)
            .ToArray();
        // The first four nodes go to Fire and the next four to Time; with fewer than eight, Time
        // runs short first.
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new CampaignNodesData(
            new() { [Colors.Fire] = [.. nodes.Take(4)], [Colors.Time] = [.. nodes.Skip(4).Take(4)] }, Colors.Fire));
    }
}
