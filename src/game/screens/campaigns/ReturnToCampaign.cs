/*
 * Finds the way back from a match by its solitaire ID alone. The constructor takes that ID and the
 * result, find searches the campaigns for the node that carries the ID, and execute stores
 * chapter, node and result in the campaign context before it enters the campaign. A match without
 * an ID, or with one that no node has, leads to the landing page instead.
 */
using System.Collections;
using vantrel.campaigns.nodes;
using vantrel.context;
using vantrel.demoMode;
using vantrel.match.state;
using vantrel.navigation;
using vrk.core.match;

namespace vantrel.campaigns;

/// <summary>Leads the player from a match back to the campaign to which it belongs, where they see what has come of it.</summary>
public sealed class ReturnToCampaign : Command
{
    private readonly SolitaireID? game;
    private readonly bool hasWon;

    public ReturnToCampaign(CurrentMatch match) => (game, hasWon) = (match.SolitaireID, match.DidLocalPlayerWin());

    protected override IEnumerator execute()
    {
        if (game is null || find(game) is not var (campaign, chapter, node))
        {
            Log.Warning($"Failed to reconstruct campaign context using solitaire id {game}.");
            yield return new GoToLanding();
            yield break;
        }

        // Whoever comes back into a running match has left the campaign with the program.
        if (AdvancedCampaignContext.Find() is not { } known || known.CampaignID != campaign)
        {
            // A context of another campaign has to go before the new one is created. There may be
            // none at all, hence no warning.
            ContextObjectUtil.CleanupContextObject(CreateAdvancedCampaignContext.AdvancedCampaignContextName, warnIfMissing: false);
            CommandUtil.Execute(new CreateAdvancedCampaignContext(campaign));
        }

        // Looked up again, as the context may just have been replaced.
        if (AdvancedCampaignContext.Find() is { } context)
        {
            (context.LastPlayedChapter, context.LastPlayedNode, context.WonMatch) = (chapter, node, hasWon);
        }

        if (hasWon && DemoMode.Activated)
        {
            DemoCampaignUtils.DemoCompletedCampaignIDs.Add(node.GetOne<NodeData>().Node);
        }

        // Comes last, so that the context is already filled when the campaign opens.
        yield return new EnterAdvancedCampaign(campaign);
    }

    /// <summary>
    /// The first node with this ID wins, in the order of the provider's campaigns; null if there is
    /// none.
    /// </summary>
    private static (CampaignID Campaign, int Chapter, DataComposition Node)? find(SolitaireID game)
    {
        foreach (var (id, campaign) in Finder.FindOrThrow<AdvancedCampaignProvider>().All)
        {
            var nodes = campaign.GetOne<AdvancedCampaignNodeData>();

            if (nodes.AllNodes.FirstOrDefault(node => node.GetOne<NodeData>().SolitaireID == game) is { } found)
            {
                return (id, nodes.GetChapterForNode(found), found);
            }
        }

        return null;
    }
}
