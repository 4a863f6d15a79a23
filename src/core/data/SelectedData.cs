namespace vrk.core.data;

/// <summary>What is selected in a list or on a screen; null for nothing. It belongs to the data of the list.</summary>
public class SelectedData<T>(T? initialSelection = default) : VersionedDataComponent
{
    private T? selected = initialSelection;

    /// <summary>Gets the new selection, after the version has moved.</summary>
    public event Action<T?>? OnSelectionChanged;

    public T? Selected
    {
        get => selected;
        set => setSelected(value);
    }

    public override DataComponent Clone() => new SelectedData<T>(selected);

    public override string ToString() => $"[SelectedData: Selected = {selected}]";

    protected virtual void setSelected(T? value)
    {
        if (!EqualityComparer<T>.Default.Equals(value, selected))
        {
            selected = value;
            markDirty();
            OnSelectionChanged?.Invoke(value);
        }
    }
}

/// <summary>The selected data object.</summary>
public class SelectedData(DataComposition? initialSelection = null) : SelectedData<DataComposition>(initialSelection)
{
    public override DataComponent Clone() => new SelectedData(Selected);
}
