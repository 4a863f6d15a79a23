using vantrel.ui.lists;
using vrk.core.binding.instantiation;

namespace vantrel.puzzles;

/// <summary>Collections, or puzzles of one: as many to a page as there is room for.</summary>
public sealed class PuzzlePages : FittingItemDisplay
{
    private DataComposition[] items = [];

    /// <summary>The place of what is to be in sight first, until it is.</summary>
    private int? wanted;

    public IEnumerable<DataComposition> InSight => items.Skip(CurrentPage * countPerPage).Take(countPerPage);

    /// <param name="all">Of all pages.</param>
    /// <param name="first">Begins on the page with this one.</param>
    public void Show(DataComposition[] all, DataComposition? first)
    {
        (items, wanted) = (all, Math.Max(0, Array.IndexOf(all, first)));
        rebuild();
    }

    protected override int setupItemList()
    {
        CurrentPage = (wanted / countPerPage) ?? CurrentPage;
        wanted = null;
        return items.Length;
    }

    protected override SceneObject createInstance(int index)
    {
        var item = InstantiateUtil.Instantiate(itemPrefab!, Transform, zeroTransform: false);
        item.GetComponentOrThrow<SubscriptionProvider>().Data = items[index];
        return item;
    }
}
