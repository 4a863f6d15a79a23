/*
 * Switches a canvas off and on and checks that its button can then be neither seen, clicked, nor
 * reached by keys. One case uses the canvas of the screen, the other a world canvas inside it. The
 * local use() presses Enter and clicks once, so a button that works gains two clicks a time.
 */
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.ui;

public sealed class HiddenCanvasTests : IDisposable
{
    private readonly UiScreen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>The whole screen, one canvas within another, and one that was never on.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void CanvasThatIsOff_HidesItsTree_FromTheEyeAndFromAllDevices(bool isWithin)
    {
        var canvas = screen.Canvas;

        if (isWithin)
        {
            var owner = screen.Add<Panel>("owner", 0, 0, 400, 400).Object;
            // With the owner off, the new canvas can be disabled before it ever runs. The button
            // is then put into a canvas that was never on.
            owner.SetActive(false);
            canvas = owner.AddComponent<Canvas>();
            canvas.Space = CanvasSpace.World;
            canvas.Enabled = false;
            owner.SetActive(true);
        }

        var panel = screen.Add<Panel>("button", 100, 100, 200, 200, canvas);
        panel.Top = Color.Parse("#FF0000");
        var button = panel.Object.AddComponent<Button>();
        var clicks = 0;
        button.OnClick.AddListener(() => clicks++);
        canvas.Enabled = true;
        screen.Input.GoTo(button);
        use();
        Assert.Equal((2, "#ffff0000"), (clicks, screen.ColorAt(150, 150).ToString()));

        canvas.Enabled = false;
        use();
        screen.Input.Press(Key.Tab);
        // Tab finds nothing to select, and the colour is that of the empty screen.
        Assert.Equal((2, "#ff12141c", null), (clicks, screen.ColorAt(150, 150).ToString(), screen.Events.Selected));

        canvas.Enabled = true;
        // The selection was lost, so Tab must find the button again before Enter can count.
        screen.Input.Press(Key.Tab);
        use();
        Assert.Equal((4, "#ffff0000"), (clicks, screen.ColorAt(150, 150).ToString()));

        void use()
        {
            screen.Input.Press(Key.Return);
            // The same place as 150, 150 in ColorAt, as the pointer's height counts from below.
            screen.Input.Click(new Vector2(150, 450));
        }
    }
}
