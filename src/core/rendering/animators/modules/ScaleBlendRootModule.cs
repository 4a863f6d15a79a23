/*
 * Blends the root's scale in two lerps: from the initial to the wanted scale by their relative
 * weights, then towards the root's own by the rest.
 */
using vrk.core.ui.space;

namespace vrk.core.rendering.animators.modules;

/// <inheritdoc/>
public sealed class ScaleBlendRootModule : BlendRootModule
{
    [Authored]
    private float scaleStartBlend;

    [Authored]
    private float scaleEndBlend;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration)
    {
        // Zero weights leave the scale alone; the quotient further down would be 0 / 0.
        if (scaleStartBlend + scaleEndBlend <= 0)
        {
            return;
        }

        Normalize(ref scaleStartBlend, ref scaleEndBlend);
        var sum = scaleStartBlend + scaleEndBlend;
        // Carries the present position and rotation along, so that only the scale differs when it
        // is applied.
        var now = new GlobalTransform(root.Transform);
        var between = Vector3.Lerp(root.InitialConfig.Transform.scale, configuration.Transform.scale, scaleEndBlend / sum);
        (now with { scale = Vector3.Lerp(between, now.scale, 1 - sum) }).ApplyToTransform(root.Transform);
    }
}
