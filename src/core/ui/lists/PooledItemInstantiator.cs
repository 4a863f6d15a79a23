using vrk.core.binding.instantiation;
using vrk.core.ui.space;

namespace vrk.core.ui.lists;

/// <summary>Shows the items of a list with copies of its template. What isn't needed any more waits for the next item.</summary>
public class PooledItemInstantiator : Component, IItemProvider
{
    private readonly Stack<IListItem> rendererPool = new();

    /// <summary>It has an <see cref="IListItem"/>, and every item takes as much room as this says.</summary>
    [Authored]
    private MonoBounds template = null!;

    public Bounds PrecalculateItemSize(object? data, bool selected, int index) => template;

    public IListItem RequestRenderer(object? data, bool selected, int index, LocalTransform startingPosition)
    {
        if (!rendererPool.TryPop(out var item))
        {
            item = InstantiateUtil.Instantiate(template.Object, Transform, zeroTransform: false).GetMonoInterfaceOrThrow<IListItem>();
        }

        item.transform.SiblingIndex = index;
        startingPosition.ApplyToTransform(item.transform);
        item.Data = data;
        item.Index = index;
        item.gameObject.SetActive(true);
        return item;
    }

    public void ReleaseRenderer(IListItem itemInstance)
    {
        itemInstance.gameObject.SetActive(false);
        rendererPool.Push(itemInstance);
    }
}
