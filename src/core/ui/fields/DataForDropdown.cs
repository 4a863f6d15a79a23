using vrk.core.data;
using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>
/// Lets the player choose from the list of a data object. The choice goes into the <see cref="SelectedData{T}"/> of the same
/// object, and the drop-down follows whatever else changes that. A selection that is not in the list shows as the first
/// option, and stays.
/// </summary>
public abstract class DataForDropdown<T> : VersionedSubscriber<ListLookup<T>>
{
    /// <summary>The one on the same object, unless another one is given.</summary>
    [Authored]
    private DropDown dropdown = null!;

    private SelectedData<T> selectedData = null!;

    protected override ulong version => base.version + selectedData.Version;

    protected override void start()
    {
        base.start();
        dropdown = dropdown.Exists() ? dropdown : this.GetComponentOrThrow<DropDown>();
        dropdown.OnChanged.AddListener(choose);
    }

    protected override void onDestroy()
    {
        if (dropdown.Exists())
        {
            dropdown.OnChanged.RemoveListener(choose);
        }

        base.onDestroy();
    }

    protected override void dataChanged()
    {
        base.dataChanged();
        selectedData = Data!.GetOne<SelectedData<T>>();
    }

    protected override void dirtyUpdate()
    {
        var list = Model!.List;

        // Rows that are open would stand for options that are gone.
        dropdown.Close();
        dropdown.Options.Clear();

        for (var i = 0; i < list.Count; i++)
        {
            dropdown.Options.Add(getListElementAsDropdownOption(i));
        }

        // Quietly: nobody has chosen anything.
        dropdown.SetQuietly(Math.Max(0, list.IndexOf(selectedData.Selected!)));
        dropdown.ShowOption();
    }

    /// <summary>The player has chosen the element at this index, which is selected already.</summary>
    protected virtual void onDropdownSelectionChanged(int index)
    {
    }

    /// <summary>What the player reads for the element at an index: words, or the key of a text.</summary>
    protected abstract string getListElementAsDropdownOption(int index);

    private void choose(int index)
    {
        if (Model is { List: var list } && index >= 0 && index < list.Count)
        {
            selectedData.Selected = list[index];
            onDropdownSelectionChanged(index);
        }
    }
}
