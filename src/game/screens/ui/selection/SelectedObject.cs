using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Shows an object in the selected row of a list, or in all others.</summary>
public sealed class SelectedObject : SelectionView<SelectedData>
{
    [Authored]
    public SceneObject SelectedGameObject = null!;

    [Authored]
    public bool EnabledWithSelection = true;

    protected override void show(bool isSelected) => SelectedGameObject.SetActive(isSelected == EnabledWithSelection);
}
