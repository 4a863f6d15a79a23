using vrk.core.ui.space;

namespace vrk.core.rendering.animators.modules;

/// <summary>Sends the item to another place than the layers below do.</summary>
public sealed class OverrideEndPointRootModule() : RenderRootModule(64)
{
    /// <summary>Null changes nothing.</summary>
    public GlobalTransform? Override { get; set; }

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration) =>
        configuration.Transform = Override ?? configuration.Transform;
}
