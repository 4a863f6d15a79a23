using System.Globalization;
using vantrel.campaigns.nodes;
using vantrel.ui.lists;
using vrk.core.data;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.campaigns.road;

/// <summary>Leads to one chapter. It tells whether the player is there, has come that far, or is through with it.</summary>
public sealed class CampaignChapterNavButton : VersionedSubscriber<SelectedData<int>>
{
    [Authored]
    private Button button = null!;

    [Authored]
    private Text number = null!;

    [Authored]
    private SceneObject currentChapter = null!;

    [Authored]
    private SceneObject complete = null!;

    private int chapterIndex;

    private AdvancedCampaignNodeData nodes => Data!.GetOne<AdvancedCampaignNodeData>();

    public void Show(int chapter)
    {
        chapterIndex = chapter;
        number.Value = (chapter + 1).ToString(CultureInfo.CurrentCulture);
    }

    public void Event_SelectChapter()
    {
        if (Model is not null && Model.Selected != chapterIndex && find() is { } node)
        {
            Model.Selected = chapterIndex;
            Data!.GetOne<SelectedData>().Selected = node;
        }
    }

    protected override void dirtyUpdate()
    {
        currentChapter.SetActive(Model!.Selected == chapterIndex);
        complete.SetActive(nodes.IsChapterComplete(chapterIndex));
        button.Interactable = nodes.GetFirstAvailableChapterIndex() is var open && (open < 0 || open >= chapterIndex) && find() is not null;
    }

    /// <summary>What is next in the campaign, if that is here, or else the first match.</summary>
    private DataComposition? find() =>
        nodes.GetFirstAvailableNode()?.Composition is { } next && nodes.GetChapterForNode(next) == chapterIndex ? next
        : nodes.GetNodesForChapter(chapterIndex)?.FirstOrDefault(static node => node.GetOne<NodeData>().SolitaireID is not null);
}

/// <summary>Has a button for each chapter, where there are several.</summary>
public sealed class CampaignChapterButtons : Subscriber<AdvancedCampaignNodeData>
{
    [Authored]
    private CampaignChapterNavButton buttonPrefab = null!;

    private readonly ShownCopies shown = [];

    protected override void modelChanged()
    {
        shown.Clear();

        for (var chapter = 0; Model!.ChapterCount > 1 && chapter < Model.ChapterCount; chapter++)
        {
            shown.Add(buttonPrefab, Transform).Show(chapter);
        }
    }
}
