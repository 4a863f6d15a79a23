using vrk.core.binding.instantiation;
using vrk.core.ui.space;

namespace vrk.core.ui.lists;

/// <summary>Shows the items of a list with copies of a template, below its own object.</summary>
public abstract class ItemCopies : Component, IItemProvider
{
    private readonly HashSet<IListItem> renderers = [];

    /// <summary>Whether copies leave the place that the template has.</summary>
    [Authored]
    private bool zeroOutRenderer = true;

    /// <summary>It has an <see cref="IListItem"/>.</summary>
    protected abstract SceneObject template { get; }

    public Bounds PrecalculateItemSize(object? data, bool selected, int index) => template.GetComponent<MonoBounds>();

    public IListItem RequestRenderer(object? data, bool selected, int index, LocalTransform startingPosition)
    {
        var copy = InstantiateUtil.Instantiate(template, Transform, zeroOutRenderer);
        copy.SetActive(true);
        startingPosition.ApplyToTransform(copy.Transform);
        var item = copy.GetMonoInterfaceOrThrow<IListItem>();
        item.Data = data;
        item.Index = index;
        renderers.Add(item);
        return item;
    }

    public void ReleaseRenderer(IListItem itemInstance)
    {
        if (renderers.Remove(itemInstance))
        {
            GameObjectUtil.Destroy(itemInstance.gameObject);
        }
    }
}
