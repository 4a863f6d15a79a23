/*
 * Measures in frames how long waiting commands take, on a headless game whose clock the tests
 * drive by hand. The theory builds a command by name, starts it and compares the frame at its
 * completion with the frame at its start. Other tests look at the ticks a timed command reports
 * and at one command waiting for two others. The executor service must be added before a command
 * is executed.
 */
using vrk.testing;

namespace vrk.core.tests.commands;

public sealed class WaitingTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public WaitingTests()
    {
        game.AddService<CommandExecutor>();
        // Moves the clock off frame zero, so that a mix-up of absolute and relative frame numbers
        // shows.
        game.RunFrames(7);
    }

    public void Dispose() => game.Dispose();

    /// <summary>How many frames of a thirtieth of a second a command takes, at full and at half game speed.</summary>
    [Theory]
    [InlineData("0 s", 0, 0)]
    [InlineData("-1 s", 0, 0)]
    [InlineData("0.1 s", 3, 3)]
    [InlineData("1 s", 30, 30)]
    [InlineData("0.1 s of game time", 3, 6)]
    [InlineData("no delay", 0, 0)]
    [InlineData("2 frames", 2, 2)]
    [InlineData("2 frames, 0.1 s", 3, 3)]
    [InlineData("4 frames, 0.1 s", 4, 4)]
    [InlineData("0 frames, 0 s", 0, 0)]
    [InlineData("until the second frame", 2, 2)]
    [InlineData("while before the second frame", 2, 2)]
    [InlineData("for another, which steps after it", 3, 3)]
    [InlineData("progress over 0.1 s of game time", 3, 6)]
    [InlineData("progress over 0.1 s", 3, 3)]
    public void Command_CompletesAfterFrames(string kind, int frames, int atHalfSpeed)
    {
        // Half speed stretches game time only: 0.1 s of it lasts 0.2 s, or 6 frames, while an
        // unscaled 0.1 s stays at 3. An expected 0 means that the command has completed before
        // another frame runs.
        foreach (var (speed, expected) in new[] { (1f, frames), (0.5f, atHalfSpeed) })
        {
            game.Engine.Clock.Scale = speed;
            var start = game.Engine.Clock.Frame;
            var command = make(kind, start);
            CommandUtil.Execute(command);
            game.RunUntil(() => command.Completed);

            Assert.Equal(expected, game.Engine.Clock.Frame - start);
        }
    }

    [Theory]
    [InlineData(0.2f, "0, 0.5, 1")]
    [InlineData(0.15f, "0, 0.667, 1")]
    [InlineData(0, "0")]
    public void Progress_EndsWithExactlyOne(float seconds, string expected)
    {
        var ticks = new List<float>();
        // Executing gives the tick 0 at once. With 0.15 s the frames then give 0.1 / 0.15 = 0.667
        // and 0.2 / 0.15, which is cut to 1; the third frame adds nothing. A duration of zero
        // gives the single tick 0.
        CommandUtil.Execute(new InverseLerpOverTime(seconds, ticks.Add));
        game.RunFrame(0.1);
        game.RunFrame(0.1);
        game.RunFrame(0.1);

        Assert.Equal(expected, string.Join(", ", ticks.ConvertAll(static tick => Math.Round(tick, 3))));
    }

    [Fact]
    public void UntilCompleted_WaitsForAll()
    {
        var trace = new List<string>();
        var (first, second) = (new Traced(trace, "a", 2), new Traced(trace, "b", 1));
        CommandUtil.Execute(first);
        CommandUtil.Execute(second);
        CommandUtil.Execute(new Traced(trace, "c", 1, new UntilCompleted(first, second)));
        game.RunFrames(2);

        // All three start in frame 7. "b" ends in frame 8 and "a" in frame 9, so "c" goes on in 9,
        // when the later one is done. The last entry is "c ended", hence the index from the end.
        Assert.Equal("c1@9", trace[^2]);
        Assert.False(new UntilCompleted().keepWaiting);
    }

    private static Command make(string kind, int start)
    {
        // Shared by two cases. In the serial one it is started from within the command that waits
        // for it and steps after that command, so its end after 2 frames is noticed in the third.
        var other = new WaitForFramesAndSeconds(2, 0);

        return kind switch
        {
            "0 s" => new Wait(0),
            "-1 s" => new Wait(-1),
            "0.1 s" => new Wait(0.1f),
            "1 s" => new Wait(1),
            "0.1 s of game time" => new Noop().DelayFor(0.1f),
            "no delay" => new Noop().DelayFor(float.NaN),
            "2 frames" => other,
            "2 frames, 0.1 s" => new WaitForFramesAndSeconds(2, 0.1f),
            "4 frames, 0.1 s" => new WaitForFramesAndSeconds(4, 0.1f),
            "0 frames, 0 s" => new WaitForFramesAndSeconds(0, 0),
            "until the second frame" => new Until(() => Time.Frame >= start + 2),
            "while before the second frame" => new While(() => Time.Frame < start + 2),
            "for another, which steps after it" => new ExecuteSerial(new AtomicAction(() => CommandUtil.Execute(other)), other.WaitFor()),
            "progress over 0.1 s" => new InverseLerpOverTime(0.1f, Timespace.Unscaled, static _ => { }),
            _ => new InverseLerpOverTime(0.1f, static _ => { }),
        };
    }
}
