using vrk.core.ui.layout;

namespace vrk.core.ui.lists;

/// <summary>Says where the items of a list lie.</summary>
public interface ILayoutConfiguration
{
    ILayout Layout { get; }

    /// <summary>Brings the layout in line with the list. To be called before its places are read.</summary>
    void UpdateLayoutConfiguration();

    /// <summary>Which place of the layout an item has, by its place in the list.</summary>
    int GetLayoutIndex(int dataIndex);
}
