using vrk.core.util;

namespace vrk.core.layout.itemlist;

/// <summary>Makes what shows the items of a list.</summary>
public interface IItemProvider
{
    /// <summary>The room that an item will take.</summary>
    Bounds PrecalculateItemSize(object? data, bool selected, int index);

    IListItem RequestRenderer(object? data, bool selected, int index, LocalTransform startingPosition);

    void ReleaseRenderer(IListItem itemInstance);
}
