using vantrel.campaigns.nodes;
using vantrel.context;

namespace vantrel.campaigns;

/// <summary>The campaign in which the player is, and what they have just done there.</summary>
public sealed class AdvancedCampaignContext(CampaignID campaignID) : DataComponent
{
    public CampaignID CampaignID => campaignID;

    /// <summary>Whether they have won what they played last.</summary>
    public bool WonMatch { get; set; }

    /// <summary>-1 for none.</summary>
    public int LastPlayedChapter { get; set; } = -1;

    public DataComposition? LastPlayedNode { get; set; }

    private AdvancedCampaignNodeData nodes => Finder.FindOrThrow<AdvancedCampaignProvider>().All[campaignID].GetOne<AdvancedCampaignNodeData>();

    /// <summary>Null where the player isn't in a campaign.</summary>
    public static AdvancedCampaignContext? Find() =>
        ContextObjectUtil.GetContextObjectByComponent<AdvancedCampaignContext>(CreateAdvancedCampaignContext.AdvancedCampaignContextName);

    /// <summary>What the player sees first when the campaign opens: what they lost, what follows from what they won, or else what can be played.</summary>
    public void GetInitialChapterAndNodeSelection(out int chapter, out DataComposition? node)
    {
        (chapter, node) = (-1, null);

        if (LastPlayedChapter >= 0 && LastPlayedNode is { } last)
        {
            (chapter, node) = WonMatch ? findNext(last) : (LastPlayedChapter, last);
        }

        if (chapter < 0 || node is null)
        {
            (chapter, node) = (nodes.GetFirstAvailableChapterIndex(), nodes.GetFirstAvailableNode()?.Composition);
        }

        if (chapter < 0 || node is null)
        {
            chapter = campaignID == AdvancedCampaignProvider.OnboardingCampaignID && nodes.ChapterCount > 1 ? 1 : 0;
            node = nodes.GetNodesForChapter(chapter)?.FirstOrDefault(static one =>
                AdvancedCampaignNodeData.IsSelectableNode(one, allowCompleted: true) && one.GetOne<NodeData>().SolitaireID is not null);
        }
    }

    private (int Chapter, DataComposition? Node) findNext(DataComposition last)
    {
        var id = last.GetOne<NodeData>().Node;
        var next = nodes.GetNodesForChapter(LastPlayedChapter)?.SkipWhile(one => one.GetOne<NodeData>().Node != id).Skip(1)
            .FirstOrDefault(static one => AdvancedCampaignNodeData.IsSelectableNode(one, allowCompleted: true));

        if (next is not null)
        {
            return (LastPlayedChapter, next);
        }

        for (var later = LastPlayedChapter + 1; later < nodes.ChapterCount; later++)
        {
            if (nodes.ChapterHasValidSelectableNode(later, allowCompleted: true, out _, out var found))
            {
                return (later, found);
            }
        }

        for (var earlier = LastPlayedChapter - 1; earlier > 0; earlier--)
        {
            if (nodes.ChapterHasValidSelectableNode(earlier, allowCompleted: false, out _, out var found))
            {
                return (earlier, found);
            }
        }

        return LastPlayedChapter == nodes.ChapterCount - 1 ? (LastPlayedChapter, last) : (-1, null);
    }
}
