/*
 * Sets the root's position to a weighted sum of three places, in which the root's own gets what
 * the two weights leave.
 */
namespace vrk.core.rendering.animators.modules;

/// <inheritdoc/>
public sealed class PositionBlendRootModule : BlendRootModule
{
    [Authored]
    private float positionStartBlend;

    [Authored]
    private float positionEndBlend;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration)
    {
        // Writes back into the fields: 1 and 1 become 0.5 and 0.5, which leaves the root's own
        // position 0.
        Normalize(ref positionStartBlend, ref positionEndBlend);
        root.Transform.Position = (configuration.Transform.position * positionEndBlend)
            + (root.InitialConfig.Transform.position * positionStartBlend)
            + (root.Transform.Position * (1 - positionStartBlend - positionEndBlend));
    }
}
