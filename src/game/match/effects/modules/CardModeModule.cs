using vantrel.match.views;
using vrk.core.rendering;
using vrk.core.rendering.animators;

namespace vantrel.match.effects.modules;

/// <summary>Says how much of the card is shown. Clips can change it midway.</summary>
public sealed class CardModeModule() : RenderRootModule(96)
{
    /// <summary>The nearest <see cref="DisplayMode"/> counts.</summary>
    [Authored]
    private float Mode;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration) =>
        ((VantrelConfiguration)configuration).Mode = (DisplayMode)(int)MathF.Round(Mode);
}
