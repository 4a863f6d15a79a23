namespace vrk.core.ui.lists;

/// <summary>Lets one item of the <see cref="ItemList"/> on its object be selected at a time.</summary>
public class SingleSelection : Component, IListSelection
{
    private object? selection;

    public IEnumerable<object> GetSelections() => selection is { } selected ? [selected] : [];

    public bool IsSelected(object? item) => selection is not null && ReferenceEquals(item, selection);

    public int GetCount() => selection is null ? 0 : 1;

    /// <summary>Selects an item in place of the one before, or none if it is selected already.</summary>
    public void ToggleSelection(object item) => selection = IsSelected(item) ? null : item;

    public void Clear() => selection = null;
}
