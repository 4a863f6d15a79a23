/*
 * Offers an authored anchor, which TooltipPositioner takes instead of choosing a side itself.
 */
using vrk.core.ui.layout;

namespace vrk.core.ui.tooltips;

public sealed class TooltipAnchorOverride : Component, ITooltipAnchorOverride
{
    [Authored]
    private RectAlignmentAnchor.Anchor anchor;

    public RectAlignmentAnchor.Anchor Anchor => anchor;
}
