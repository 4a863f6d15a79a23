using vantrel.match.views;
using vrk.core.rendering;
using vrk.core.rendering.animators;

namespace vantrel.match.effects.modules;

/// <summary>Says whether the card may be marked as one that can be chosen.</summary>
public sealed class SetHintableRootModule() : RenderRootModule(192)
{
    [Authored]
    private bool showHinting;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration) =>
        (configuration as VantrelMatchConfiguration)?.Hintable = showHinting;
}
