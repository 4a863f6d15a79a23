using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>Lets the player use the control on its object only with one kind of devices.</summary>
public sealed class SetInteractableOnInputModuleType : InputModuleTypeView
{
    protected override void show(bool isUsed) => this.GetComponentOrThrow<Selectable>().Interactable = isUsed;
}
