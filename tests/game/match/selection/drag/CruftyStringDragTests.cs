/*
 * Checks that EndDrag clears the swing, so that a card taken up after one that was pulled 200
 * aside starts without any tilt.
 */
using vantrel.match.selection.drag;

namespace vantrel.match.tests.selection.drag;

public sealed class CruftyStringDragTests
{
    [Fact]
    public void CardThatIsTakenUpAfterAnother_HangsStill()
    {
        var swing = new CruftyStringDrag(CruftyStringDrag.Settings.Default);
        // The tilt comes from movement, so a first position is needed to move from.
        swing.PositionToRotation(Vector2.Zero, 0.03f);
        Assert.NotEqual(Quaternion.Identity, swing.PositionToRotation(new Vector2(200, 0), 0.03f));

        swing.EndDrag();
        swing.PositionToRotation(Vector2.Zero, 0.03f);
        Assert.Equal(Quaternion.Identity, swing.PositionToRotation(Vector2.Zero, 0.03f));
    }
}
