using vantrel.profile;
using vrk.core.ui.tooltips;

namespace vantrel.match.hud;

/// <summary>Explains what the player's avatar changes in the match, in the tooltip on its object.</summary>
public sealed class EventOpponentRulesTooltip : VersionedSubscriber<AvatarData>
{
    private StringTooltipSource tooltip = null!;

    protected override void start()
    {
        base.start();
        tooltip = this.GetComponentOrThrow<StringTooltipSource>();
    }

    protected override void dirtyUpdate() => tooltip.TooltipString = Model!.AvatarGameText;
}
