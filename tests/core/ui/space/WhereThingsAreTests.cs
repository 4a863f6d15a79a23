/*
 * Builds one small scene from markup and checks that an anchor is moved to a random place and that
 * the visible area takes its size from the bounds beside it.
 */
using vrk.core.ui.space;
using vrk.core.ui.viewports;
using vrk.testing;

namespace vrk.core.tests.ui.space;

public sealed class WhereThingsAreTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Scene_SaysWhereThingsGo_AndWhatIsSeenOfThem()
    {
        var ground = game.Build<AnchorPoint>("""
            <AnchorPoint anchor="@flag"/><RandomizedPosition target="@flag" minXRange="2" maxXRange="3" minZRange="-5" maxZRange="-4"/>
            <SimpleBounds size="2 1 0"/><AutoVisibleArea/><Object id="flag"/>
            """);
        game.RunFrame();
        var place = ground.GetAnchorTransform().LocalPosition;
        // The place is random, so x and z are checked against their ranges. No range is given for
        // y, which stays 0.
        Assert.Equal((true, 0, true), (place.X is >= 2 and <= 3, place.Y, place.Z is >= -5 and <= -4));
        Assert.Equal(new Vector3(2, 1, 0), ground.GetComponentOrThrow<AutoVisibleArea>().Area.Size);
    }
}
