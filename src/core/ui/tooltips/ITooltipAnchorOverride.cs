using vrk.core.ui.layout;

namespace vrk.core.ui.tooltips;

/// <summary>Says where the tooltip of its object lies, whether or not there is room.</summary>
public interface ITooltipAnchorOverride
{
    RectAlignmentAnchor.Anchor Anchor { get; }
}
