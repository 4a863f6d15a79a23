using vrk.core.ui.lists;
using vrk.core.ui.space;

namespace vrk.core.binding.instantiation;

/// <summary>Copies its template as soon as it is created, to the layer of its own object.</summary>
public class LayeredInstantiator : TriggeredInstantiator
{
    protected override void OnCreated() => Instantiate();

    protected override void configureInstance(SceneObject? created)
    {
        base.configureInstance(created);

        if (created.Exists())
        {
            created.SetLayerRecursively(Object.Layer);
        }
    }
}

/// <summary>Shows the items of a list with copies of its template, on the layer of its own object.</summary>
public class LayeredItemInstantiator : Component, IItemProvider
{
    [Authored]
    public MonoBounds Prefab = null!;

    public Bounds PrecalculateItemSize(object? data, bool selected, int index) => Prefab.Bounds;

    public IListItem RequestRenderer(object? data, bool selected, int index, LocalTransform startingPosition)
    {
        var item = GameObjectUtil.Instantiate(Prefab.Object).GetMonoInterfaceOrThrow<IListItem>();
        item.transform.SetParent(Transform);
        item.transform.SetLayerRecursively(Object.Layer);
        startingPosition.ApplyToTransform(item.transform);
        item.Data = data;
        item.Index = index;
        return item;
    }

    public void ReleaseRenderer(IListItem itemInstance) => itemInstance.gameObject.Destroy();
}
