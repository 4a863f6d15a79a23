/*
 * Checks how presses of mouse and fingers on a card become clicks, long presses, drags and swipes,
 * and what is heard when a press is cut short. The tests feed the devices, run frames of chosen
 * length to let time pass, and compare the events the screen has noted since they were last taken.
 * In the scripts given to Play, d presses, u lets go and each bar runs a frame. The helpers press
 * and move split a hold into frames, so that the game sees it under way before it ends.
 */
using vrk.core.input.presses;
using vrk.testing;

namespace vrk.core.tests.input.presses;

public sealed class ClickTests : IDisposable
{
    private readonly PressScreen screen = new();
    private readonly List<InputUtil.SwipeDirection> swipes = [];

    private HeadlessGame game => screen.Game;

    public void Dispose() => screen.Dispose();

    /// <summary>A click lasts less than 0.4 seconds and ends within 0.3 inches, which are 30 pixels here.</summary>
    [Theory]
    [InlineData(0.39, 30, "down, click 1")]
    [InlineData(0.39, 31, "down, drag, drag over, up")]
    [InlineData(0.41, 30, "down, long press, long press over, up")]
    [InlineData(0.41, 31, "down, drag, drag over, up")]
    public void WhatIsShortAndStays_IsAClick(double seconds, float way, string expected)
    {
        // At 0.41 seconds the frame before the release already ends at 0.406, past the limit, so
        // the long press is heard while the button is still down. A drag takes precedence over a
        // long press: 31 pixels make one at either length.
        press(seconds, way);

        Assert.Equal(expected, screen.TakeHeard());
    }

    /// <summary>The next click begins within 0.25 seconds and 0.3 inches.</summary>
    [Theory]
    [InlineData(0.24, 30, "down, click 2")]
    [InlineData(0.26, 0, "down, click 1")]
    [InlineData(0.1, 31, "down, click 1")]
    public void ClicksCloseTogether_AreCounted(double pause, float way, string expected)
    {
        press(0.1);
        screen.TakeHeard();
        game.Host.Devices.MoveMouse(PressScreen.OnCard + new Vector2(way, 0));
        // The new press is noticed in a frame as long as the pause, so that length is the time
        // since the last release. At 0.26 seconds or 31 pixels the count starts again at 1.
        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrame(pause);
        screen.Play("u|");

        Assert.Equal(expected, screen.TakeHeard());
    }

    [Fact]
    public void EverythingAroundWhatWasClicked_HearsOfIt_FromTheInsideOut()
    {
        var canvas = screen.Card.Transform.Parent!;
        canvas.Object.Name = "canvas";
        screen.Listen(canvas);
        // Both clicks are queued before the first frame, and still each is reported in full and in
        // order. The count is the same for the card and the canvas around it.
        screen.Play("dudu||");

        Assert.Equal("down, down canvas, click 1, click 1 canvas, down, down canvas, click 2, click 2 canvas", screen.TakeHeard());
    }

    /// <summary>Fingers don't move the mouse as well, and only the first one on an object counts.</summary>
    [Fact]
    public void OneTap_IsOneClick()
    {
        game.Input.Touch(PressScreen.OnCard.X, PressScreen.OnCard.Y);
        Assert.Equal("down, click 1", screen.TakeHeard());

        game.Host.Devices.Touch(1, TouchPhase.Began, PressScreen.OnCard);
        game.Host.Devices.Touch(2, TouchPhase.Began, PressScreen.OnCard);
        game.RunFrame();
        game.Host.Devices.Touch(1, TouchPhase.Ended, PressScreen.OnCard);
        game.Host.Devices.Touch(2, TouchPhase.Ended, PressScreen.OnCard);
        game.RunFrame();
        // Two fingers on one card give a single press. It counts as the second click because it
        // follows so soon on the tap above.
        Assert.Equal("down, click 2", screen.TakeHeard());
    }

    /// <summary>Another window comes to the front, or the system takes the finger: the player has let go of nothing.</summary>
    [Theory]
    [InlineData(0.1, 0, "down", "up")]
    [InlineData(0.5, 0, "down, long press", "long press over, up")]
    [InlineData(0.5, 100, "down, drag", "drag over, up")]
    public void WhatIsTakenFromThePlayer_IsNeitherClickedNorDropped(double seconds, float way, string before, string after)
    {
        screen.Play("d|");
        move(seconds, way);
        // Takes hold of the press while it is in the list, so that it can still be asked after it
        // has ended.
        var press = screen.Presses.Presses[0];
        Assert.Equal(before, screen.TakeHeard());
        game.Host.Devices.SetFocus(false);
        game.RunFrame();
        // A long press or drag that had begun is still closed, so listeners get an end for each
        // beginning, but no click is heard.
        Assert.Equal((after, true), (screen.TakeHeard(), press.Abandoned));
        game.Host.Devices.SetFocus(true);

        game.Host.Devices.Touch(1, TouchPhase.Began, PressScreen.OnCard);
        game.RunFrame();
        press = screen.Presses.Presses[0];
        game.Host.Devices.Touch(1, TouchPhase.Cancelled, PressScreen.OnCard);
        game.RunFrame();
        Assert.Equal(("down, up", true), (screen.TakeHeard(), press.Abandoned));
    }

    [Theory]
    [InlineData(0.1, 0, "up")]
    [InlineData(0.5, 0, "long press over, up")]
    [InlineData(0.5, 100, "drag over, up")]
    public void WhatWasHidden_IsNotClicked_ButHearsOfTheEnd(double seconds, float way, string expected)
    {
        screen.Play("d|");
        move(seconds, way);
        screen.TakeHeard();
        screen.Card.SetActive(false);
        game.RunFrame();
        // The card is back before the button is let go. The press must not come to life again and
        // end in a click.
        screen.Card.SetActive(true);
        screen.Play("u|");
        Assert.Equal(expected, screen.TakeHeard());

        screen.Play("d|");
        screen.Card.Object.Destroy();
        screen.Play("|u|");
        // A destroyed card hears nothing more, not even the up that a hidden one gets.
        Assert.Equal("down", screen.TakeHeard());
    }

    /// <summary>A swipe takes less than 0.35 seconds, and may be over before it was seen on its way.</summary>
    [Theory]
    [InlineData(90, 20, 0.1, InputUtil.SwipeDirection.Right)]
    [InlineData(-90, 20, 0.1, InputUtil.SwipeDirection.Left)]
    [InlineData(20, 90, 0.1, InputUtil.SwipeDirection.Up)]
    [InlineData(20, -90, 0.34, InputUtil.SwipeDirection.Down)]
    [InlineData(90, 90, 0.1, InputUtil.SwipeDirection.None)]
    [InlineData(90, 20, 0.36, InputUtil.SwipeDirection.None)]
    public void AQuickLongDrag_IsASwipe(float x, float y, double seconds, InputUtil.SwipeDirection expected)
    {
        screen.Card.Transform.AddListener<DragEndedEvent>(noteSwipe);
        screen.Play("d|");
        game.Host.Devices.MoveMouse(PressScreen.OnCard + new Vector2(x, y));
        // Moved and let go before the same frame, so the drag is never seen in between, and the
        // length of that frame is the time the swipe took. One direction has to outweigh the other
        // clearly: 90 by 20 does, 90 by 90 gives None.
        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrame(seconds);

        // Comparing the whole list also shows that the end of the drag was raised exactly once.
        Assert.Equal([expected], swipes);
    }

    private void noteSwipe(DragEndedEvent raised) => swipes.Add(InputUtil.GetSwipeDirection(raised));

    private void press(double seconds, float way = 0)
    {
        screen.Play("d|");
        // Nearly all the time passes with the button down and the pointer already moved, and the
        // last hundredth in the frame that sees the release. The two parts add up to the given
        // seconds.
        move(seconds * 0.99, way);
        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrame(seconds * 0.01);
    }

    private void move(double seconds, float way)
    {
        // The way is measured from the spot on the card and not from where the mouse is, so
        // repeated calls don't add up.
        game.Host.Devices.MoveMouse(PressScreen.OnCard + new Vector2(0, way));
        game.RunFrame(seconds);
    }
}
