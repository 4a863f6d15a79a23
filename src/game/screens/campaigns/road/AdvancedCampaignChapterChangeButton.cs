/*
 * Moves the map's selection to another chapter, forwards or backwards by its Mode. Both the
 * button's state and the press rely on find, so it can be pressed only while there is somewhere to
 * go. A press either launches the found node at once or writes the chapter and node into the
 * shared selections.
 */
using vantrel.campaigns.nodes;
using vrk.core.data;
using vrk.engine.ui;

namespace vantrel.campaigns.road;

/// <summary>Leads to the next chapter in which something can be played, or to the one before.</summary>
public sealed class AdvancedCampaignChapterChangeButton : VersionedSubscriber<SelectedData<int>>
{
    [Authored]
    private Selectable buttonObject = null!;

    [Authored]
    private Mode mode;

    public enum Mode
    {
        Increment = 0,
        Decrement = 1,
    }

    private AdvancedCampaignNodeData nodes => Data!.GetOne<AdvancedCampaignNodeData>();

    public void ChangeChapter()
    {
        if (Model is null || find() is not var (chapter, node))
        {
            return;
        }

        // Such a node starts without being chosen, and the map's selection stays as it was.
        if (node.GetOne<CampaignNodePlayData>().PlayImmediately && node.GetOne<NodeData>().Status == OpponentStatus.Available)
        {
            CommandUtil.Execute(NodeLaunch.Of(node));
            return;
        }

        // Cleared before the chapter changes, because the map reads WonMatch when it places its
        // nodes and could celebrate the win again.
        AdvancedCampaignContext.Find()?.WonMatch = false;
        Model.Selected = chapter;
        Data!.GetOne<SelectedData>().Selected = node;
    }

    protected override void dirtyUpdate()
    {
        // Hidden at its own end of the visible chapters; elsewhere it may be seen but not pressed.
        buttonObject.Object.SetActive(nodes.ChapterCount > 1 && Model!.Selected != (mode == Mode.Decrement ? 0 : nodes.GetLastVisibleChapterIndex()));
        buttonObject.Interactable = find() is not null;
    }

    private (int Chapter, DataComposition Node)? find()
    {
        var step = mode == Mode.Increment ? 1 : -1;

        // Chapters without a selectable node are passed over: from 1 going up, if 2 has none, 3 is
        // tried next. Past either end the result is null.
        for (var chapter = Model!.Selected + step; chapter >= 0 && chapter < nodes.ChapterCount; chapter += step)
        {
            if (nodes.ChapterHasValidSelectableNode(chapter, allowCompleted: true, out _, out var node))
            {
                return (chapter, node!);
            }
        }

        return null;
    }
}
