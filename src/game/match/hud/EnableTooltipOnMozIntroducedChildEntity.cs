using vantrel.match.cards;
using vrk.core.match;
using vrk.core.ui.tooltips;

namespace vantrel.match.hud;

/// <summary>
/// Says in the tooltip on its object why the player can read a card of a pile whose cards are hidden: as long as they look at one that was
/// revealed.
/// </summary>
public sealed class EnableTooltipOnMozIntroducedChildEntity : Subscriber<EntityComponent>
{
    private TooltipReporter tooltip = null!;
    private MatchMOZ zoom = null!;
    private DataComposition? lastTarget;

    protected override void start() => (tooltip, zoom) = (this.GetComponentOrThrow<TooltipReporter>(), Finder.FindOrThrow<MatchMOZ>());

    protected override void update()
    {
        base.update();

        if (zoom.CurrentMOZTarget != lastTarget)
        {
            lastTarget = zoom.CurrentMOZTarget;
            tooltip.ForceShow = lastTarget?.TryGetOne<EntityComponent>() is { Introduced: true, Parent: { } pile } && pile == Model;
        }
    }
}
