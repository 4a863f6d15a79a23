/*
 * Tests that a tween run as a task reports eased values frame by frame and ends on its exact
 * target.
 */
using vrk.engine.animation;
using vrk.testing;

namespace vrk.engine.tests.animation;

public sealed class TweenTests
{
    [Theory]
    [InlineData("Linear", 2.5f, 5, 7.5f)]
    [InlineData("InCubic", 0.15625f, 1.25f, 4.21875f)]
    [InlineData("OutCubic", 5.78125f, 8.75f, 9.84375f)]
    [InlineData("InOutCubic", 0.625f, 5, 9.375f)]
    public void Tween_MovesFromOneValueToAnother(string easing, float quarter, float half, float threeQuarters)
    {
        using var game = new HeadlessGame();
        var seen = new List<float>();
        // An attribute can't hold a delegate, so the rows name the easing and reflection finds it.
        var form = typeof(Easing).GetMethod(easing)!.CreateDelegate<Func<float, float>>();
        game.RunFrame();

        var task = game.Add<Puppet>().StartTask(Tween.Run(0, 10, 1, seen.Add, form));

        for (var i = 0; i < 4; i++)
        {
            Assert.False(task.IsEnded);
            // The last frame overshoots the one second by far, and still exactly 10 must be
            // reported.
            game.RunFrame(i == 3 ? 7 : 0.25);
        }

        // Four frames give five values, since the start value 0 is reported too.
        Assert.Equal([0, quarter, half, threeQuarters, 10], seen);
        Assert.True(task.IsEnded);
    }

    [Fact]
    public void TweenWithoutTime_ArrivesAtOnce()
    {
        using var game = new HeadlessGame();
        var seen = new List<float>();

        var task = game.Add<Puppet>().StartTask(Tween.Run(0, seen.Add));

        // No frame has run: StartTask alone must report the end value, and only that.
        Assert.Equal([1], seen);
        Assert.True(task.IsEnded);
    }
}
