using vantrel.match.views;
using vrk.core.rendering;
using vrk.core.rendering.animators;

namespace vantrel.match.effects.modules;

/// <summary>Says whether the card has arrived. Until then, the places where it comes from and goes to count it as moving.</summary>
public sealed class SetMotionDataRootModule() : RenderRootModule(192)
{
    [Authored]
    private bool atRest;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration) =>
        ((VantrelConfiguration)configuration).MotionData?.AtRest = atRest;
}
