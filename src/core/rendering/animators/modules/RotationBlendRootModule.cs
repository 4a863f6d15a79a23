/*
 * Turns the root by two slerps in a row, since rotations can't be summed by weight as positions
 * are.
 */
namespace vrk.core.rendering.animators.modules;

/// <inheritdoc/>
public sealed class RotationBlendRootModule : BlendRootModule
{
    [Authored]
    private float rotationStartBlend;

    [Authored]
    private float rotationEndBlend;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration)
    {
        // Without weight the root keeps its rotation, and the division by the sum is not reached
        // with zero.
        if (rotationStartBlend + rotationEndBlend <= 0)
        {
            return;
        }

        Normalize(ref rotationStartBlend, ref rotationEndBlend);
        var sum = rotationStartBlend + rotationEndBlend;
        // Weights 0.2 and 0.6 go 0.75 of the way to the wanted rotation, then 0.2 towards the
        // root's own.
        var between = Rotations.Slerp(root.InitialConfig.Transform.rotation, configuration.Transform.rotation, rotationEndBlend / sum);
        root.Transform.Rotation = Rotations.Slerp(between, root.Transform.Rotation, 1 - sum);
    }
}
