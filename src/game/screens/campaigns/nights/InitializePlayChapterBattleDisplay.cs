/*
 * Makes an item for each night of one chapter. setupItemList finds the chapter, through the
 * PlayChapterBattleContext if there is one, fills nodes and returns their count. createInstance
 * then takes an item's data from nodes by index, so the list has to be filled first.
 */
using vantrel.data;
using vantrel.navigation;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;
using static vantrel.campaigns.nights.ChapterBattleNodeData;

namespace vantrel.campaigns.nights;

/// <summary>Shows the nights of the chapter that the player has opened, beginning with the one that they have played last.</summary>
public sealed class InitializePlayChapterBattleDisplay : NightsDisplay
{
    [Authored]
    private Text title = null!;

    [Authored]
    private Art place = null!;

    private readonly List<DataComposition> nodes = [];
    private bool isPlaced;

    protected override int setupItemList()
    {
        var opened = PlayChapterBattleContext.Find();

        // Links lead here without a chapter. One that was just bought is known anew.
        var chapter = nights.GetChapters().FirstOrDefault(one => opened is null ? one.IsCurrentChapter : one.ArchID.Equals(opened.ChapterBattle.ArchID));
        nodes.Clear();

        if (chapter is null)
        {
            CommandUtil.Execute(new GoToLanding());
            return 0;
        }

        if (opened is null)
        {
            CommandUtil.Execute(new CreatePlayChapterBattleContext(chapter));
        }

        (title.Value, place.Of) = (L.LT($"{chapter.ArchID}.name"), chapter.BackerImage ?? "");

        foreach (var node in chapter.Nodes)
        {
            // The second argument is true for the first night and after a complete one. With two
            // complete nights before an open third, the third gets true and the fourth false.
            var night = nights.GetNodeData(node, nodes is [] || nodes[^1].GetOne<ChapterBattleNodeData>().NodePlayStatus == PlayStatus.Complete);
            nodes.Add(new DataComposition(
                night, new ChapterBattleNodeIndexData(nodes.Count + 1), new BasicImage(night.IntroImage), new BasicName(night.IntroTitle)));
        }

        // Only the first pass that finds a chapter picks the page, so a later rebuild keeps the
        // one that the player has turned to.
        if (!isPlaced && opened?.NodeToPlay is { } last)
        {
            // A night that isn't found gives -1, which becomes 0. Index 5 with three to a page
            // gives page 1.
            CurrentPage = Math.Max(0, nodes.FindIndex(node => node.GetOne<ChapterBattleNodeData>().NodeID == last.NodeID)) / countPerPage;
        }

        isPlaced = true;
        return nodes.Count;
    }

    protected override SceneObject createInstance(int index)
    {
        var item = InstantiateUtil.Instantiate(itemPrefab!, Transform, zeroTransform: false);
        item.GetComponentOrThrow<SubscriptionProvider>().Data = nodes[index];
        return item;
    }
}
