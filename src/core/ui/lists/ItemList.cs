using System.Collections;

namespace vrk.core.ui.lists;

/// <summary>The items that a list shows, of any kind.</summary>
public class ItemList : Component, IVersionedModel
{
    private readonly VersionedList<object> data = [];

    public IList<object> Data => data;

    /// <summary>That of the items. What is selected doesn't count.</summary>
    public virtual ulong Version => data.Version;

    /// <summary>The selection on the same object, if there is one.</summary>
    public IListSelection Selection { get; private set; } = new NoSelection();

    /// <summary>Whether it was said what the list has, even if that is nothing.</summary>
    public bool IsKnown { get; private set; }

    /// <summary>Replaces all items. Null empties the list.</summary>
    public void SetData(IEnumerable? items)
    {
        IsKnown = true;
        data.Clear();

        foreach (var item in items ?? Array.Empty<object>())
        {
            data.Add(item);
        }
    }

    protected override void OnCreated()
    {
        if (Object.TryGetComponent<IListSelection>(out var selection))
        {
            Selection = selection;
        }
    }
}
