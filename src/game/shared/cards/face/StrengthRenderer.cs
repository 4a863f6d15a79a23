/*
 * Writes strength plus prowess, which also decides the colour before the modified state does.
 */
namespace vantrel.cards.face;

public sealed class StrengthRenderer : StatRenderer
{
    [Authored]
    private bool HideIfZero;

    protected override int counted => Model!.Strength ?? 0;

    protected override string counterName => "Strength";

    protected override void dirtyUpdate()
    {
        base.dirtyUpdate();
        var shown = Model!.Strength + Model.ProwessAmount;
        setStat(Model.Strength, Model.HasStrengthBonus);

        // Has to follow setStat, which would write the 0 again. Unknown strength makes this sum
        // null, not 0, so "?" stays.
        if (HideIfZero && shown == 0)
        {
            setText("");
        }

        setColor(canChange && Model.ProwessAmount > 0 ? prowessColor : colorOf(canChange ? Model.StrengthModifiedState : default));
    }
}
