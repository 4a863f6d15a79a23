/*
 * Passes its item's data on to a card view, and turns the sides about the vertical axis towards
 * 180 degrees while selected and back to 0 otherwise. A half turn takes a third of a second.
 */
using vrk.core.ui.lists;

namespace vantrel.scenes;

/// <summary>A card of a case. It lies on its face while it is selected.</summary>
public sealed class CaseCard : MonoListItem
{
    private const float degreesPerSecond = 540;

    [Authored]
    private SubscriptionProvider card = null!;

    [Authored]
    private Transform sides = null!;

    private float angle;

    protected override void dataChanged() => card.Data = (DataComponent?)Data;

    protected override void OnFrame()
    {
        var wanted = Selected ? 180 : 0;

        if (angle != wanted)
        {
            // Clamped to what one frame allows, so a long frame can't turn it past the wanted
            // angle.
            angle += Math.Clamp(wanted - angle, -degreesPerSecond * Time.Delta, degreesPerSecond * Time.Delta);
            sides.LocalRotation = Rotations.About(Vector3.UnitY, angle);
        }
    }
}
