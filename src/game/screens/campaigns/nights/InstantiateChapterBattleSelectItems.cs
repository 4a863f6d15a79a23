using System.Collections;
using vantrel.context;
using vantrel.data;
using vrk.core.binding.instantiation;

namespace vantrel.campaigns.nights;

/// <summary>Shows the chapters of nights beside each other, the newest first. Whoever comes back from one sees it.</summary>
public sealed class InstantiateChapterBattleSelectItems : NightsDisplay
{
    private ChapterBattleChapterData[] chapters = [];

    /// <summary>Where keys begin: at the chapter from which the player comes back, or else at the newest one.</summary>
    private int first;

    protected override IEnumerator start()
    {
        var started = base.start();
        nights.MarkNewChapterAvailableSeen();
        return started;
    }

    protected override int setupItemList()
    {
        chapters = [.. nights.GetChapters().OrderByDescending(static chapter => chapter.ProductSortOrder)];

        if (PlayChapterBattleContext.Find() is { } last)
        {
            first = Math.Max(0, Array.FindIndex(chapters, chapter => chapter.ArchID.Equals(last.ChapterBattle.ArchID)));
            CurrentPage = first / countPerPage;
            ContextObjectUtil.CleanupContextObject(CreatePlayChapterBattleContext.ContextName, warnIfMissing: false);
        }

        return chapters.Length;
    }

    protected override SceneObject createInstance(int index)
    {
        var (chapter, item) = (chapters[index], InstantiateUtil.Instantiate(itemPrefab!, Transform, zeroTransform: false));
        item.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(
            chapter.Clone(), new BasicName(L.LT($"{chapter.ArchID}.name")), new BasicImage(chapter.BackerImage));

        if (index == first)
        {
            beginAt(item);
        }

        return item;
    }
}
