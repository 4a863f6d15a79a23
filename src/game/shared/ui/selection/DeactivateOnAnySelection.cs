using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Hides an object while anything is selected.</summary>
public sealed class DeactivateOnAnySelection : VersionedSubscriber<SelectedData>
{
    [Authored]
    private SceneObject objToControl = null!;

    protected override void dirtyUpdate() => objToControl.SetActive(Model!.Selected is null);
}
