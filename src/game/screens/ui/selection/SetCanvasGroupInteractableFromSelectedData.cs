using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.ui.selection;

/// <summary>Lets all controls below it be used only while something is selected.</summary>
public sealed class SetCanvasGroupInteractableFromSelectedData : VersionedSubscriber<SelectedData>
{
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Group>().Interactable = Model!.Selected is not null;
}
