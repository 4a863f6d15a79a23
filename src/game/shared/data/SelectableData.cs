namespace vantrel.data;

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
