/*
 * Checks components that take their size, place or visibility from something else: a collider from
 * its rectangle, a frame from its target, a camera's picture from the shape of the screen, and
 * renderers from one switch. Each test builds a scene, changes what is followed and looks at the
 * follower, running frames first where the component needs them.
 */
using vrk.core.ui;
using vrk.core.ui.space;
using vrk.core.ui.viewports;
using vrk.engine.casting;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.ui.space;

/// <summary>Pieces that keep to the size and place of others.</summary>
public sealed class FollowingTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>In a list that scrolls, what is hardly seen can't be met.</summary>
    [Fact]
    public void Collider_IsAsLargeAsItsRectangle_AndOffOnceThatIsCutAway()
    {
        var window = game.Build<Canvas>("""
            <Canvas/>
            <Object name="Window" anchor="center" size="100 100">
              <Clip/><Object name="Row" anchor="center" size="40 20"><BoxCollider/><RectTransformBoxColliderSync/><MaskedColliderToggle/></Object>
            </Object>
            <Object name="Frame" anchor="top left" size="5 5"><RectTransformTargetWrapper target="@row" padding="8 4"/></Object>
            <Object name="Row" id="row" anchor="bottom right" size="60 30"/>
            """).Transform;
        var row = (RectTransform)window.Find("Window/Row")!;
        var collider = row.GetComponentOrThrow<BoxCollider>();
        game.RunFrames(2);
        Assert.Equal((true, 40f, 20f), (collider.Enabled, collider.Size.X, collider.Size.Y));
        // The frame follows the outer row of 60 by 30, not the one in the window, and adds its
        // padding once to each side length: 60 + 8 and 30 + 4.
        Assert.Equal(new Vector2(68, 34), ((RectTransform)window.Find("Frame")!).Size);

        row.SetSize(new Vector2(40, 30));
        // The window reaches 50 up from its centre. A row 30 high at 37 spans 22 to 52 and loses
        // 2, which still counts as seen. At 40 it spans 25 to 55, loses 5, and its collider goes
        // off.
        row.AnchoredPosition = new Vector2(0, 37);
        game.RunFrames(2);
        Assert.Equal((true, 30f), (collider.Enabled, collider.Size.Y));
        row.AnchoredPosition = new Vector2(0, 40);
        game.RunFrames(2);
        Assert.False(collider.Enabled);
    }

    /// <summary>
    /// The limits are 1.6 and about 1.778. 800 by 600 is too narrow at 1.333, so the height shrinks
    /// to 1.333 / 1.6 = 0.833. 2400 by 900 is too wide at 2.667, so the width shrinks to 1.778 /
    /// 2.667 = 0.667.
    /// </summary>
    [Theory]
    [InlineData(1600, 1000, 1, 1)]
    [InlineData(800, 600, 1, 0.833f)]
    [InlineData(2400, 900, 0.667f, 1)]
    public void Picture_StaysBetweenTwoShapes(int width, int height, float across, float up)
    {
        game.Host.Screen.Size = new Vector2(width, height);
        var view = game.Build<Camera>("<Camera/><CameraResolutionControl/>");
        game.RunFrame();
        Assert.Equal((across, up), (MathF.Round(view.Viewport.Width, 3), MathF.Round(view.Viewport.Height, 3)));
        Assert.Equal(new Vector2(0.5f), view.Viewport.Center);
    }

    [Fact]
    public void AllThatIsSeenOfAnObject_IsHiddenAtOnce()
    {
        var hiding = game.Build<AllRenderersHideable>(
            "<Canvas/><AllRenderersHideable show='false'/><Panel/><Object name='Below' active='false'><Panel/><SphereCollider/></Object>");
        var below = hiding.Transform.Find("Below")!;
        // No frame is needed, and the object below is reached although it is inactive. Its
        // collider is turned off along with the panels.
        Assert.False(hiding.GetComponent<Panel>()!.Enabled || below.GetComponent<Panel>()!.Enabled || below.GetComponent<SphereCollider>()!.Enabled);
        hiding.Show = true;
        Assert.Equal((true, true), (hiding.GetComponent<Panel>()!.Enabled, below.GetComponent<Panel>()!.Enabled));
    }
}
