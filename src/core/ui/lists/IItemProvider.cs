using vrk.core.ui.space;

namespace vrk.core.ui.lists;

/// <summary>Makes what shows the items of a list.</summary>
public interface IItemProvider
{
    /// <summary>The room that an item will take.</summary>
    Bounds PrecalculateItemSize(object? data, bool selected, int index);

    IListItem RequestRenderer(object? data, bool selected, int index, LocalTransform startingPosition);

    void ReleaseRenderer(IListItem itemInstance);
}
