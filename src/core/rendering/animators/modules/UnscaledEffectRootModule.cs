using vrk.core.ui.space;

namespace vrk.core.rendering.animators.modules;

/// <summary>Lets a part of the effect follow the item without becoming larger or smaller with it.</summary>
public sealed class UnscaledEffectRootModule() : RenderRootModule(192)
{
    [Authored]
    private Transform UnscaledEffect = null!;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration) =>
        (new GlobalTransform(root.Transform) with { scale = UnscaledEffect.LossyScale }).ApplyToTransform(UnscaledEffect);
}
