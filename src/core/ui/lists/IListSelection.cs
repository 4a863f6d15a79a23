namespace vrk.core.ui.lists;

/// <summary>Which items of a list are selected.</summary>
public interface IListSelection
{
    IEnumerable<object> GetSelections();

    bool IsSelected(object? item);

    int GetCount();

    void ToggleSelection(object item);

    void Clear();
}

/// <summary>For lists in which nothing can be selected.</summary>
public sealed class NoSelection : IListSelection
{
    private readonly List<object> emptySelections = [];

    public IEnumerable<object> GetSelections() => emptySelections;

    public bool IsSelected(object? item) => false;

    public int GetCount() => 0;

    public void ToggleSelection(object item)
    {
    }

    public void Clear()
    {
    }
}
