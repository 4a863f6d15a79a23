using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>Hides an object while anything is selected.</summary>
public sealed class DeactivateOnAnySelection : VersionedSubscriber<SelectedData>
{
    [Authored]
    private SceneObject objToControl = null!;

    /// <summary>Data without a selection has nothing selected either.</summary>
    protected override void dataChanged() => show();

    protected override void dirtyUpdate() => show();

    private void show() => objToControl.SetActive(Data!.TryGetOne<SelectedData>()?.Selected is null);
}
