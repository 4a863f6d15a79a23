/*
 * Checks countdown timers and the source that keeps them in step with the server. A timer works
 * out what is left from its description and a clock function, so a test moves time by changing the
 * now field and running a frame. The source takes in the create, change and delete messages of a
 * session and holds the timers by their ID. Durations and rates are in milliseconds, and a rate of
 * -1000 loses one second per second.
 */
using vrk.core.timers;
using vrk.testing;

namespace vrk.core.tests.timers;

public sealed class TimerTests : IDisposable
{
    private static readonly TimerID id = new("7d2c7f10-4a1e-4c8b-a3d5-0e6f1b2c3d01");

    private readonly HeadlessGame game = new();
    /// <summary>
    /// The timers read this field through a lambda, so a new value counts for timers that exist
    /// already.
    /// </summary>
    private ZarnTime now = at(0);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Countdown_StopsResumesAndChangesItsRate()
    {
        var timer = new MutableTimer(describe(30_000, -1000), () => now);
        Assert.Equal(20, shownAt(10));
        // A countdown doesn't stop at zero: 30 seconds less 35 are shown as -5.
        Assert.Equal(-5, shownAt(35));

        timer.SetRate(0, at(10));
        // While the timer is paused it shows 0, but the 20 seconds that were left are kept and
        // come back when it resumes at 60.
        Assert.Equal((false, true, 0), (timer.Running, timer.Paused, shownAt(50)));

        timer.SetRate(-1000, at(60));
        Assert.Equal(20, shownAt(60));
        timer.SetRate(-2000, at(65));
        // 20 seconds less 5 at the old rate leave 15 at second 65. Five more seconds at double
        // rate take 10, which leaves 5.
        Assert.Equal(5, shownAt(70));
        timer.AddDuration(TimeSpan.FromSeconds(5));
        Assert.Equal(10, timer.Current.TotalSeconds);

        timer.Reset(describe(8_000, -500));
        // A reset drops the old rate and the added time. It counts from the description's own
        // time, second 0: 8 seconds less 2 times 0.5 make 7.
        Assert.Equal(7, shownAt(2));

        double shownAt(int second)
        {
            now = at(second);
            game.RunFrame();
            return timer.Current.TotalSeconds;
        }
    }

    [Fact]
    public void Version_RisesWithTimeAndWithEveryChange_ButNotWithReading()
    {
        var timer = new MutableTimer(describe(30_000, -1000, ("TimerStarted", 20_000)), () => now);
        var version = timer.Version;
        Assert.Equal((version, version), (timer.Version, timer.AsReadOnly.Version));
        // Writing the value that is already there is no change and must not raise the version.
        timer.UpdateEvent("TimerStarted", 20_000);
        Assert.Equal(version, timer.Version);
        timer.UpdateEvent("TimerStarted", 10_000);
        Assert.Equal((version + 1, 10_000), (timer.Version, timer.GetEvent("TimerStarted")));
        // A frame raises the version by one even though the clock of this test stands still.
        game.RunFrame();
        Assert.Equal(version + 2, timer.Version);
    }

    [Fact]
    public void DescriptionWithARepeatedEvent_LeavesTheTimerAsItWas()
    {
        var timer = new MutableTimer(describe(30_000, -1000, ("TimerStarted", 20_000)), () => now);
        // The name a comes twice, so the description is refused before anything of it is taken
        // over.
        Assert.Throws<ArgumentException>(() => timer.Reset(describe(1, -1, ("a", 1), ("a", 2))));
        Assert.Equal((30, 20_000), (timer.Current.TotalSeconds, timer.GetEvent("TimerStarted")));
        Assert.Throws<ArgumentException>(() => timer.Reset(new SerializableTimer()));
    }

    [Fact]
    public void Source_FollowsTheServer_UntilTheSessionEnds()
    {
        var session = game.Add<FakeSession>();
        var source = new ZarnTimersSource(session);
        session.Receive(new CreateTimer { NewTimer = describe(30_000, 0) });
        // Without a connection there is no list at all, and the timer message that came too early
        // doesn't create one.
        Assert.Throws<InvalidOperationException>(() => source.All);

        session.Connect();
        session.Receive(new CreateTimer { NewTimer = describe(30_000, 0) });
        var timer = Assert.Single(source.All).Value;
        var version = source.Version;
        session.Receive(new CreateTimer { NewTimer = describe(10_000, 0, ("TimerStarted", 5)) });
        session.Receive(new ChangeTimerEvent { ID = id, EventName = "TimerVisualized", Remaining = 7 });
        // A second create message with a known ID resets the timer in place. Whoever holds the
        // timer can keep it, and the version of the source stays, because its set of timers hasn't
        // changed.
        Assert.Same(timer, Assert.Single(source.All).Value);
        Assert.Equal((5, 7, version), (timer.GetEvent("TimerStarted"), timer.GetEvent("TimerVisualized"), source.Version));

        // Deleting an ID that nobody knows leaves the others alone.
        session.Receive(new DeleteTimer { ID = new TimerID(Guid.NewGuid()) });
        Assert.Single(source.All);
        session.Disconnect();
        session.Connect();
        Assert.Empty(source.All);
    }

    private static ZarnTime at(int second) => new(1_700_000_000_000 + (second * 1000));

    /// <summary>
    /// All descriptions share one ID and start at second 0, so a test that describes a timer twice
    /// means the same timer.
    /// </summary>
    private static SerializableTimer describe(long duration, long rate, params (string Name, long Remaining)[] events) => new()
    {
        ID = id,
        InitialDuration = duration,
        ChangeRate = rate,
        LastModified = at(0),
        Events = Array.ConvertAll(events, planned => new SerializableTimerEvent { name = planned.Name, remainingTime = planned.Remaining }),
    };
}
