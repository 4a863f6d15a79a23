using vrk.core.data;
using vrk.engine.ui;

namespace vantrel.ui.selection;

/// <summary>Lets the control beside it be used only while something is selected.</summary>
public sealed class SetSelectableFromSelectedData : VersionedSubscriber<SelectedData>
{
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Selectable>().Interactable = Model!.Selected is not null;
}
