using vrk.core.pooling;
using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>Puts scene objects where the <see cref="LayoutArea"/> beside it has a place for them.</summary>
public sealed class LayoutItemPositioner : Component
{
    [Authored]
    private List<SceneObject> objectses = [];

    private LayoutArea area = null!;

    public Bounds EncapsulatingBounds => area.Bounds;

    /// <summary>Takes these in place of those before, and makes them children of this object.</summary>
    public void SetItems(IReadOnlyList<SceneObject> items)
    {
        objectses = [.. items];
        using var boxes = PooledList<Bounds>.Get();

        foreach (var item in objectses)
        {
            item.Transform.SetParent(Transform);
            boxes.Add(item.GetComponent<MonoBounds>());
        }

        area.SetItems((IList<Bounds>)boxes);
        place();
    }

    /// <summary>Makes room for so many things of a size, whether or not they are there yet.</summary>
    public void SetVirtualItems(SceneObject measuringObject, int count)
    {
        ArgumentNullException.ThrowIfNull(measuringObject);
        Bounds box = measuringObject.GetComponent<MonoBounds>();
        area.SetItems(Enumerable.Repeat(box, count).ToArray());
    }

    /// <summary>Destroys all items.</summary>
    public void ClearItems()
    {
        foreach (var item in objectses)
        {
            item.Destroy();
        }

        objectses.Clear();
        area.ClearItems();
    }

    protected override void OnCreated()
    {
        area = Object.GetComponentOrThrow<LayoutArea>();
        SetItems(objectses);
    }

    protected override void OnFrame() => place();

    private void place()
    {
        var places = area.Transforms;

        for (var i = 0; i < Math.Min(objectses.Count, places.Count); i++)
        {
            places[i].ApplyToTransform(objectses[i].Transform);
        }
    }
}
