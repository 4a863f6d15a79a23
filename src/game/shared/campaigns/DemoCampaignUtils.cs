using vantrel.campaigns.nodes;
using vantrel.demoMode;
using vantrel.navigation;
using vantrel.preferences;

namespace vantrel.campaigns;

/// <summary>Has each visitor of a demonstration find its campaign as if nobody had played it, whatever the account has done.</summary>
public static class DemoCampaignUtils
{
    /// <summary>The campaign that is played there.</summary>
    public static readonly CampaignID DemoCampaignID = new("cb52ce9a-86f2-4840-a82a-35444d73bd23");

    private static readonly PerGame<HashSet<CampaignID>> completed = new(static () => []);

    /// <summary>What the present visitor has won.</summary>
    public static HashSet<CampaignID> DemoCompletedCampaignIDs => completed.Value;

    private static DataComposition? campaign =>
        Finder.TryFind(out AdvancedCampaignProvider? all) && all.Initialized && all.All.TryGetValue(DemoCampaignID, out var found) ? found : null;

    /// <summary>Whether the player is through with a place. In a demonstration only the present visitor counts.</summary>
    public static bool IsComplete(DataComposition node) =>
        node.GetOne<IsCompleteData>().IsComplete && (!DemoMode.Activated || DemoCompletedCampaignIDs.Contains(node.GetOne<NodeData>().Node));

    /// <summary>Opens a story scene once more. Behind the last one the next visitor begins.</summary>
    public static void OverrideDataForDemoBeforePlayingNode(DataComposition node)
    {
        if (!DemoMode.Activated || campaign is not { } demo || demo.GetOne<AdvancedCampaignNodeData>().GetNodesForChapter(0) is not { } nodes
            || !nodes.Any(one => one.GetOne<NodeData>().Node == node.GetOne<NodeData>().Node)
            || node.GetOne<CampaignNodePlayData>().MovieToPlay is not { Length: > 0 })
        {
            return;
        }

        node.GetOne<NodeData>().OverrideStatus(OpponentStatus.Available);
        var isLast = nodes[^1].GetOne<NodeData>().Node == node.GetOne<NodeData>().Node;
        demo.GetOne<AdvancedCampaignAnimateCompletionData>().SceneForceTransition = isLast ? VtrScenes.DemoLanding : VtrScenes.NONE;
        DemoMode.AutoPopRegistration |= isLast;
    }

    /// <summary>The next visitor begins.</summary>
    public static void ResetTutorialStateForDemo()
    {
        if (!DemoMode.Activated)
        {
            return;
        }

        DemoCompletedCampaignIDs.Clear();

        if (campaign is { } demo)
        {
            demo.GetOne<AdvancedCampaignProgressData>().Status = CampaignProgressStatus.Unstarted;
            demo.GetOne<AdvancedCampaignNodeData>().GetNodesForChapter(0)?.FirstOrDefault()?.GetOne<NodeData>().OverrideStatus(OpponentStatus.Available);

            if (Finder.FindOrThrow<VtrCloudPrefsProvider>().SeenCampaignCompletions is var seen && !seen.Contains(DemoCampaignID))
            {
                seen.Add(DemoCampaignID);
            }
        }
    }
}
