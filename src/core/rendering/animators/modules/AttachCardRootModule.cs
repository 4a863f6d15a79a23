/*
 * Copies the root's world place into the item's configuration, by default after the modules at 64
 * and 128 have moved it.
 */
using vrk.core.ui.space;

namespace vrk.core.rendering.animators.modules;

/// <summary>Shows the item where the root is.</summary>
public sealed class AttachCardRootModule() : RenderRootModule(192)
{
    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration) =>
        configuration.Transform = new GlobalTransform(root.Transform);
}
