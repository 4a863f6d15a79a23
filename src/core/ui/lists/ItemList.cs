using System.Collections;

namespace vrk.core.ui.lists;

/// <summary>The items that a list shows, of any kind.</summary>
public class ItemList : Component, IVersionedModel
{
    private readonly VersionedList<object> data = [];

    public IList<object> Data => data;

    public virtual ulong Version => data.Version;

    /// <summary>Replaces all items. Null empties the list.</summary>
    public void SetData(IEnumerable? items)
    {
        data.Clear();

        foreach (var item in items ?? Array.Empty<object>())
        {
            data.Add(item);
        }
    }
}
