using vantrel.data;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.ui.selection;

/// <summary>Lets the control on its object be used, and selects it, as its data says.</summary>
public sealed class UpdateSelectableFromData : VersionedSubscriber<SelectableData>
{
    protected override void dirtyUpdate()
    {
        var selectable = this.GetComponentOrThrow<Selectable>();
        selectable.Interactable = Model!.Interactable;

        if (Model.AutoSelect)
        {
            EventSystem.Current.SelectIfAllowed(selectable);
        }
    }
}
