using System.Collections;
using vantrel.campaigns.nodes;

namespace vantrel.campaigns;

/// <summary>Leads the player into a match of the campaign in which they are.</summary>
/// <param name="nodeData">Where it has its place.</param>
/// <param name="forceDeckSelect">Whether they choose a deck even where one is lent.</param>
public sealed class PlayAdvancedCampaignGame(DataComposition nodeData, bool forceDeckSelect = false) : Command
{
    protected override IEnumerator execute()
    {
        var (node, play) = (nodeData.GetOne<NodeData>(), nodeData.GetOne<CampaignNodePlayData>());
        yield return new PlayCampaignGame(
            AdvancedCampaignContext.Find()?.CampaignID ?? node.EntryCampaignID!,
            node.EntryCampaignID!,
            node.Node,
            forceDeckSelect || play.AllowDeckSelect,
            forcedFormat: play.DeckSelectForcedFormatID);
    }
}
