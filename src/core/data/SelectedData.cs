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

/// <summary>Which item of a list is selected if the player selects none.</summary>
public sealed class DefaultSelectedData(DataComposition? initialSelection = null) : SelectedData<DataComposition>(initialSelection)
{
    public override DataComponent Clone() => new DefaultSelectedData(Selected);
}

/// <summary>Which item of a list was selected when the list was first shown.</summary>
public sealed class InitiallySelectedData(DataComposition? initialSelection = null) : SelectedData<DataComposition>(initialSelection)
{
    public override DataComponent Clone() => new InitiallySelectedData(Selected);
}

/// <summary>Whether the player can use an item's view, and whether it is selected by itself.</summary>
public sealed class SelectableData : VersionedDataComponent
{
    private bool interactable = true;
    private bool autoSelect;

    public bool Interactable
    {
        get => interactable;
        set => change(ref interactable, value);
    }

    public bool AutoSelect
    {
        get => autoSelect;
        set => change(ref autoSelect, value);
    }

    public override string ToString() => $"{base.ToString()}: Interactable = {Interactable}, AutoSelect = {AutoSelect}";
}
