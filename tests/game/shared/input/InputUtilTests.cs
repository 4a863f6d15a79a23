/*
 * Checks how InputUtil sorts a finished drag into a swipe direction or none, and when a pointer
 * counts as being over an object. The first test builds a drag by hand and lets a frame pass to
 * give it a duration; the second feeds presses through a fake input manager. Both need the
 * headless game, which Dispose ends after each case.
 */
using vantrel.input;
using vrk.core.input;

namespace vantrel.tests.input;

public sealed class InputUtilTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(100, 20, 0.2, InputUtil.SwipeDirection.Right)]
    [InlineData(-100, 20, 0.2, InputUtil.SwipeDirection.Left)]
    [InlineData(20, 100, 0.2, InputUtil.SwipeDirection.Up)]
    [InlineData(20, -100, 0.2, InputUtil.SwipeDirection.Down)]
    [InlineData(100, 100, 0.2, InputUtil.SwipeDirection.None)]
    [InlineData(48, 0, 0.2, InputUtil.SwipeDirection.None)]
    [InlineData(100, 20, 0.4, InputUtil.SwipeDirection.None)]
    public void QuickLongDrag_IsASwipe(float x, float y, double seconds, InputUtil.SwipeDirection direction)
    {
        // Fixes the pixel density, so that distances mean the same everywhere: 48 pixels are 0.3
        // inch here and still too short.
        game.Host.Screen.DotsPerInch = 160;
        var up = new InputSample(0, new Vector2(x, y));
        // The length of this frame is the only thing that carries the drag's duration; the same
        // 100 by 20 drag counts after 0.2 seconds but not after 0.4.
        game.RunFrame(seconds);

        Assert.Equal(direction, InputUtil.GetSwipeDirection(new DragEndedEvent(new Press { Down = default, Current = up, Up = up })));
    }

    [Fact]
    public void PointerOverAnObject_IsTheMouseOrAPress()
    {
        var card = new SceneObject("card").Transform;
        var other = new SceneObject("other").Transform;
        var over = new InputSample(0, default, new InputHit(null, default, [card]));
        var input = game.Add<FakeInput>();
        Assert.False(InputUtil.IsCursorOrPressOver(input, card));

        input.Pointers.Add(new Press { Down = default, Current = over });
        Assert.True(InputUtil.IsCursorOrPressOver(input, card));
        Assert.False(InputUtil.IsCursorOrPressOver(input, other));
    }

    private sealed class FakeInput : InputManager
    {
        public List<Press> Pointers { get; } = [];

        /// <summary>
        /// Hands out the live list, so a press added later is seen at once.
        /// </summary>
        public override IReadOnlyList<Press> Presses => Pointers;
    }
}
