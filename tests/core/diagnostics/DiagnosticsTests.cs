/*
 * Checks the frame rate tracker, the overlay that shows frame rate, memory and ping, and the touch
 * gesture that toggles it. Frames are run with chosen lengths and the machine's memory is set by
 * hand, so the figures can be worked out in advance. Display records each figure it is given as
 * text, in the order of the calls.
 */
using vrk.core.diagnostics;
using vrk.core.tests.zarnServer.socket;
using vrk.core.zarnServer.messages;
using vrk.testing;

namespace vrk.core.tests.diagnostics;

public sealed class DiagnosticsTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void FrameRate_IsCountedOverASecond()
    {
        var tracker = game.Add<FPSTracker>();
        game.RunFrame(0.1);
        tracker.Reset();
        // A frame of 0.1 seconds means 10 per second, and Reset starts all three figures from it.
        Assert.Equal((10, 10, 10), (tracker.CurrentFps, tracker.MinFps, tracker.MaxFps));

        for (var i = 0; i < 59; i++)
        {
            // The frames last 1.02 seconds together, just enough to complete the second. 59 / 1.02
            // is 57.8, shown as 58, while the minimum keeps the 10 from Reset.
            game.RunFrame(1.02 / 59);
        }

        Assert.Equal((58, 10, 58), (tracker.CurrentFps, tracker.MinFps, tracker.MaxFps));
    }

    [Fact]
    public void Overlay_ShowsFreshFigures_WhenItIsAskedFor()
    {
        using var server = new ScriptedServer();
        var session = game.AddService<SessionProvider>();
        game.Add<FPSTracker>();
        game.RunFrame(0.1);
        var display = game.Add<Display>();
        game.Host.Machine.MemoryUsed = 500 << 20;
        game.Input.Press(Key.M);
        Assert.Empty(display.Shown);

        game.Input.Press(Key.LeftAlt, Key.M);
        // Used and free memory add up to 8192, here 500 and 7692. Without a session the ping is 0.
        Assert.Equal(["30 30 30", "500 500 500 7692 0", "0"], display.Shown.Take(3));

        game.Host.Machine.MemoryUsed = 400 << 20;
        session.Initialize(slowSession(server));
        // Earlier figures are cleared, so the check below sees one refresh only: the minimum falls
        // to 400, the maximum stays at 500.
        display.Shown.Clear();
        game.RunFrames(15);
        Assert.Equal(["400 400 500 7792 0", "40"], display.Shown.Skip(1));

        game.Input.Press(Key.RightAlt, Key.M);
        Assert.False(display.Visible);
    }

    [Fact]
    public void FourthFinger_TogglesOnce()
    {
        var toggles = new List<int>();
        game.Engine.Join(FramePhase.Events, () =>
        {
            if (DiagnosticsDisplay.ShouldToggle())
            {
                toggles.Add(game.Engine.Clock.Frame);
            }
        });

        // Fingers stay down and each gets two frames, so finger n lands in frame 2n - 1. The
        // fourth lands in 7 and the fifth in 9; frames 8 and 10, in which no finger is added, must
        // not toggle again.
        for (var finger = 1; finger <= 5; finger++)
        {
            game.Host.Devices.Touch(finger, TouchPhase.Began, new Vector2(finger * 10, 0));
            game.RunFrames(2);
        }

        Assert.Equal([7, 9], toggles);
    }

    /// <summary>Has waited for the answer to a ping for 40 milliseconds.</summary>
    private ZarnSession slowSession(ScriptedServer server)
    {
        var time = new ManualTime();
        var connecting = Task.Run(() => server.Connect(time));
        game.WaitForThreads(() => connecting.IsCompleted);
        // Only the last 0.04 seconds count as waiting for the answer, which gives the 40 in the
        // overlay.
        time.Pass(3.04);
        return new ZarnSession(connecting.FinishedResult().Socket, new GrantedSession(), []);
    }

    private sealed class Display : DiagnosticsDisplay
    {
        public List<string> Shown { get; } = [];

        protected override void SetFps(int current, int min, int max) => Shown.Add($"{current} {min} {max}");

        protected override void SetMemory(ulong current, ulong min, ulong max, ulong free, ulong profiler) =>
            Shown.Add($"{current} {min} {max} {free} {profiler}");

        protected override void SetPing(double latencyAverage) => Shown.Add($"{latencyAverage}");
    }
}
