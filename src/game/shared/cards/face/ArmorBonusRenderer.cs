/*
 * Writes the armor of a card's stats and colours it by its modified state, after the base class
 * has told the animator about a change.
 */
using vantrel.cards.data;

namespace vantrel.cards.face;

/// <summary>Shows the armor that a relic gives its player.</summary>
public sealed class ArmorBonusRenderer : NumberRenderer<CardStatsData>
{
    /// <summary>
    /// Turns 0 into an empty text, which also hides the stone.
    /// </summary>
    [Authored]
    private string toStringFormat = "#";

    protected override int counted => Model!.Armor ?? 0;

    protected override string counterName => "Armor";

    protected override void dirtyUpdate()
    {
        base.dirtyUpdate();
        setNumber(counted, toStringFormat);
        setColor(colorOf(Model!.ArmorModifiedState));
    }
}
