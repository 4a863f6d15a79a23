using vantrel.campaigns.nodes;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.campaigns.road;

/// <summary>Shows a picture that belongs to what is chosen on the map. Where nothing is chosen it stays, or is that of the chapter's last place.</summary>
public abstract class SelectedNodePicture : VersionedSubscriber<SelectedData>
{
    [Authored]
    private Art picture = null!;

    /// <summary>For those that have none of their own.</summary>
    [Authored]
    private string otherwise = "";

    private DataComposition? cachedNodeData;

    protected abstract string? nameOf(CampaignNodeVisualData node);

    protected override void dirtyUpdate()
    {
        cachedNodeData = Model!.Selected ?? cachedNodeData
            ?? Data!.GetOne<AdvancedCampaignNodeData>().GetNodesForChapter(Data!.GetOne<SelectedData<int>>().Selected)?.LastOrDefault();
        picture.Of = cachedNodeData is not null && nameOf(cachedNodeData.GetOne<CampaignNodeVisualData>()) is { Length: > 0 } own ? own : otherwise;
    }
}

/// <summary>The place through which the road leads there.</summary>
public sealed class AdvancedCampaignNodeBackgroundRenderer : SelectedNodePicture
{
    protected override string? nameOf(CampaignNodeVisualData node) => node.BackgroundPrefab;
}

/// <summary>What its chapter is known by.</summary>
public sealed class CampaignChapterIconRenderer : SelectedNodePicture
{
    protected override string? nameOf(CampaignNodeVisualData node) => node.ChapterIconPrefab;
}
