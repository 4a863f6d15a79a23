/*
 * Drives a pinch and a rotate gesture with simulated fingers and checks what they report. The
 * constructor puts the manager on the screen's press object and both gestures on one object, then
 * lays down two fingers 200 pixels apart on a level line, so each test starts with that pair in
 * place. The touch helper runs a frame per touch, so Delta can be read right after it.
 */
using vrk.core.input.gestures;
using vrk.core.tests.input.presses;

namespace vrk.core.tests.input.gestures;

public sealed class GestureTests : IDisposable
{
    private readonly PressScreen screen = new();
    private readonly PinchGesture pinch;
    private readonly RotateGesture turn;

    public GestureTests()
    {
        screen.Presses.Object.AddComponent<MultitouchInputManager>();
        pinch = screen.Game.Add<PinchGesture>();
        turn = pinch.Object.AddComponent<RotateGesture>();
        screen.Game.RunFrame();
        touch(1, TouchPhase.Began, 300, 300);
        touch(2, TouchPhase.Began, 500, 300);
    }

    public void Dispose() => screen.Dispose();

    /// <summary>The line between them lies level at first, where angles begin anew.</summary>
    [Theory]
    [InlineData(1, -10, -5.7f)]
    [InlineData(1, 10, 5.7f)]
    [InlineData(2, 10, -5.7f)]
    public void FingersThatTurn_DoSoByTheShorterWay(int finger, float up, float clockwise)
    {
        touch(finger, TouchPhase.Moved, 400, 300 + up);
        Assert.Equal(clockwise, turn.Delta, 0.05f);
    }

    [Fact]
    public void ThirdFinger_TakesNobodysPlace()
    {
        Assert.Equal(0, pinch.Delta);
        touch(2, TouchPhase.Moved, 600, 300);
        Assert.Equal(-0.05f, pinch.Delta, 0.001f);

        touch(3, TouchPhase.Began, 10, 10);
        touch(1, TouchPhase.Ended, 300, 300);
        touch(2, TouchPhase.Moved, 700, 300);
        Assert.Equal(0, pinch.Delta);

        // Finger 3 is still down, yet the free place goes to finger 4. It closes from 100 pixels
        // to 50 from finger 2, and closing counts as positive.
        touch(4, TouchPhase.Began, 600, 300);
        touch(4, TouchPhase.Moved, 650, 300);
        Assert.True(pinch.Delta > 0);
    }

    [Fact]
    public void WhoHearsOfAGesture_MayAskForAnother()
    {
        var touches = MultitouchInputManager.Find();
        touch(2, TouchPhase.Ended, 500, 300);
        // The listener asks for a gesture of three fingers while the start of the one of two is
        // still being raised.
        touches.GetGesture(2).AddListener<GestureStartedEvent>(askForThree);
        touch(2, TouchPhase.Began, 500, 300);
        Assert.False(touches.GetGesture(3).Active);

        touch(3, TouchPhase.Began, 10, 10);
        Assert.True(touches.GetGesture(3).Active);
    }

    private static void askForThree() => MultitouchInputManager.Find().GetGesture(3);

    private void touch(int finger, TouchPhase phase, float x, float y)
    {
        screen.Game.Host.Devices.Touch(finger, phase, new Vector2(x, y));
        screen.Game.RunFrame();
    }
}
