using vantrel.campaigns.nodes;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.campaigns.road;

/// <summary>
/// Shows the place to which what is chosen on the map belongs, by which players know its chapter. Where nothing is chosen it stays, or is that
/// of the chapter's last match.
/// </summary>
public sealed class AdvancedCampaignNodeBackgroundRenderer : VersionedSubscriber<SelectedData>
{
    [Authored]
    private Art picture = null!;

    /// <summary>For those that have none of their own.</summary>
    [Authored]
    private string otherwise = "";

    private DataComposition? cachedNodeData;

    protected override void dirtyUpdate()
    {
        cachedNodeData = Model!.Selected ?? cachedNodeData
            ?? Data!.GetOne<AdvancedCampaignNodeData>().GetNodesForChapter(Data!.GetOne<SelectedData<int>>().Selected)?.LastOrDefault();
        picture.Of = cachedNodeData?.GetOne<CampaignNodeVisualData>().BackgroundPrefab is { Length: > 0 } own ? own : otherwise;
    }
}
