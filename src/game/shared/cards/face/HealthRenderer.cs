/*
 * Writes current health plus prowess, while the animator follows maximum health where there is
 * one, so a wound changes the text but triggers nothing.
 */
using vrk.core.attributes;

namespace vantrel.cards.face;

public sealed class HealthRenderer : StatRenderer
{
    [Authored]
    private Color DamagedColor = Color.White;

    /// <summary>Wounds alone are no change: they have effects of their own.</summary>
    protected override int counted => Model!.MaxHealth ?? Model.Health ?? 0;

    protected override string counterName => "Health";

    protected override void dirtyUpdate()
    {
        base.dirtyUpdate();
        setStat(Model!.Health, Model.HasHealthBonus);
        var state = canChange ? Model.HealthModifiedState : default;
        // Tested before prowess, so a unit below its base value gets DamagedColor even while it
        // has prowess.
        setColor(
            state == AttributeColorer.State.ValueLessThanBase ? DamagedColor
            : canChange && Model.ProwessAmount > 0 ? prowessColor
            : colorOf(state));
    }
}
