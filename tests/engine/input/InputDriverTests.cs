/*
 * Points the mouse at objects instead of coordinates and checks where the presses land on the
 * screen. A probe component looks at the mouse in its frame hook and notes each button change with
 * the position, so one list shows the order and the place, for a panel on a canvas as well as for
 * an object in space.
 */
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.engine.tests.input;

public sealed class InputDriverTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ClicksAndDragsHitTheMiddleOfWhatIsShown()
    {
        game.Host.Screen.Size = new Vector2(960, 540);
        var seen = game.Add<PressProbe>();
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        var left = SceneObject.WithRect("left", canvas.Transform).AddComponent<Panel>();
        ((RectTransform)left.Transform).AnchoredPosition = new Vector2(-200, 100);
        var camera = game.Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        var inSpace = game.Add<PressProbe>("in space");
        // Switched off so that it notes nothing itself. It only serves as the place where the drag
        // ends.
        inSpace.Enabled = false;

        game.Input.Click(left, PointerButton.Right);
        game.Input.Drag(left, inSpace);

        // The middle of the screen is 480, 270. The panel is expected 100 to the left and 50
        // further up the axis, which is half of its anchored position, so a canvas unit covers
        // half a pixel at this screen size. The drag ends in the middle, where the camera sees the
        // object in space.
        Assert.Equal(["Right down <380, 320>", "Right up <380, 320>", "Left down <380, 320>", "Left up <480, 270>"], seen.Presses);
    }

    private sealed class PressProbe : Component
    {
        public List<string> Presses { get; } = [];

        protected override void OnFrame()
        {
            var mouse = Engine.Current.Input.Mouse;

            foreach (var button in Enum.GetValues<PointerButton>())
            {
                if (mouse.WentDown(button))
                {
                    Presses.Add($"{button} down {mouse.Position}");
                }

                if (mouse.WentUp(button))
                {
                    Presses.Add($"{button} up {mouse.Position}");
                }
            }
        }
    }
}
