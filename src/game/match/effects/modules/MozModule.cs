using vantrel.cards.zoom;
using vantrel.match.views;
using vrk.core.rendering;
using vrk.core.rendering.animators;

namespace vantrel.match.effects.modules;

/// <summary>Says how the card is enlarged when the player points at it. By default it isn't.</summary>
public sealed class MozModule() : RenderRootModule(96)
{
    [Authored]
    private MOZType Type = MOZType.None;

    [Authored]
    private MOZPosition Position;

    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration)
    {
        if (((VantrelConfiguration)configuration).MOZConfig is { } zoom)
        {
            (zoom.Type, zoom.Position) = (Type, Position);
        }
    }
}
