using vantrel.campaigns.nodes;

namespace vantrel.campaigns.lanes;

/// <summary>To which part of a campaign something belongs.</summary>
public sealed class NodeChapter(NodeChapter.Chapters chapter) : DataComponent
{
    /// <summary>In the order in which players come to them.</summary>
    public enum Chapters
    {
        Justice = 0,
        Primal = 1,
        Time = 2,
        Fire = 3,
        Shadow = 4,
        Boss = 5,
    }

    public Chapters Chapter => chapter;
}

/// <summary>A campaign as a quest: to go on with it.</summary>
public sealed class CampaignQuestData : DataComponent
{
    /// <exception cref="InvalidOperationException">Nothing is left to play.</exception>
    public CampaignQuestData() => CurrentChapter = (NodeChapter.Chapters)(Finder.FindOrThrow<AdvancedCampaignProvider>().All.Values
        .Select(static campaign => campaign.GetOne<AdvancedCampaignNodeData>().GetFirstAvailableNode())
        .FirstOrDefault(static node => node is not null)?.NodeChapter ?? throw new InvalidOperationException("No available campaign node found."));

    public NodeChapter.Chapters CurrentChapter { get; }
}

/// <summary>Shows the picture of the chapter in which the player is.</summary>
public sealed class CampaignQuestRenderer : Subscriber<CampaignQuestData>
{
    [Authored]
    private List<Picture> chapterRenderers = [];

    protected override void modelChanged() => chapterRenderers.ForEach(one => one.Shown.SetActive(one.ForChapter == Model!.CurrentChapter));

    public sealed record Picture
    {
        [Authored]
        public NodeChapter.Chapters ForChapter { get; init; }

        [Authored]
        public SceneObject Shown { get; init; } = null!;
    }
}
