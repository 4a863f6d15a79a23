using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.rendering.looks;

/// <summary>Draws the picture on its object through another material while the control around it can't be used.</summary>
public sealed class SwapMaterialWhenInactive : Component
{
    [Authored]
    private Material? inactiveMaterial;

    private Selectable control = null!;
    private Visual picture = null!;
    private Material? own;
    private bool isSwapped;

    protected override void OnCreated()
    {
        control = Object.GetComponentInParents<Selectable>()!;
        picture = this.GetComponentOrThrow<Visual>();
        own = picture.Material;
    }

    protected override void OnFrame()
    {
        if (control.IsInteractable() == isSwapped)
        {
            isSwapped = !isSwapped;
            picture.Material = isSwapped ? inactiveMaterial : own;
        }
    }
}
