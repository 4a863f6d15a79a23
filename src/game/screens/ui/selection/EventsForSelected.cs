using vantrel.data;
using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Tells a row of a list whether it is the selected one.</summary>
public sealed class EventsForSelected : SelectionView<SelectedData>
{
    [Authored]
    private SceneEvent<bool> isSelected = new();

    protected override void show(bool isSelected) => this.isSelected.Invoke(isSelected);
}

/// <summary>Tells a row whether it is the one that is selected if the player selects none.</summary>
public sealed class EventsForDefaultSelected : SelectionView<DefaultSelectedData>
{
    [Authored]
    private SceneEvent<bool> isDefaultSelected = new();

    protected override void show(bool isSelected) => isDefaultSelected.Invoke(isSelected);
}

/// <summary>Tells a row whether it was the selected one when the list first showed.</summary>
public sealed class EventsForInitiallySelected : SelectionView<InitiallySelectedData>
{
    [Authored]
    private SceneEvent<bool> isInitialSelection = new();

    protected override void show(bool isSelected) => isInitialSelection.Invoke(isSelected);
}
