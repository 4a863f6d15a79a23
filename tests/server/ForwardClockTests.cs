using vantrel.server.storage;
using vrk.testing;

namespace vantrel.server.tests;

public sealed class ForwardClockTests : IDisposable
{
    private static readonly TimeSpan year = TimeSpan.FromDays(365), day = TimeSpan.FromDays(1);

    private readonly Database database = new(null);
    private readonly StoppedClock machine = new();

    public void Dispose() => database.Dispose();

    /// <summary>Nothing that was stored then is still to come, and days pass as ever.</summary>
    [Fact]
    public void WhoseMachineWasAYearAhead_WaitsForNothing()
    {
        machine.Moved += year;
        var latest = run(static clock => clock.GetUtcNow());
        machine.Moved -= year;
        Assert.Equal(latest, run(static clock => clock.GetUtcNow()));
        machine.Moved += day;
        Assert.Equal(latest + day, run(static clock => clock.GetUtcNow()));

        // Its owner comes back after more than a year.
        machine.Moved += year;
        Assert.Equal(machine.GetUtcNow(), run(static clock => clock.GetUtcNow()));
    }

    /// <summary>As one does that has lost its battery, until it has asked others for the time.</summary>
    [Fact]
    public void AMachineThatWakesUpLongAgo_IsFollowedAgainOnceItIsRight()
    {
        var latest = run(static clock => clock.GetUtcNow());
        machine.Moved -= 10 * year;
        run(clock =>
        {
            Assert.Equal(latest, clock.GetUtcNow());
            machine.Moved += TimeSpan.FromMinutes(1);
            Assert.Equal(latest + TimeSpan.FromMinutes(1), clock.GetUtcNow());
            machine.Moved += 10 * year;
            Assert.Equal(machine.GetUtcNow(), clock.GetUtcNow());
            return true;
        });
    }

    /// <summary>As two games do that are open at the same time. One of them may have slept through a moment in which the clock was wrong.</summary>
    [Fact]
    public void ServersThatShareTheData_GoOnFromWhicheverWasAhead()
    {
        var other = new StoppedClock();

        using (new ForwardClock(database, other, DateTimeOffset.UnixEpoch))
        {
            machine.Moved += year;
            run(static clock => clock.GetUtcNow());
        }

        machine.Moved -= year;
        Assert.Equal(machine.GetUtcNow() + year, run(static clock => clock.GetUtcNow()));
    }

    /// <summary>For as long as a server runs.</summary>
    private T run<T>(Func<ForwardClock, T> use)
    {
        using var clock = new ForwardClock(database, machine, DateTimeOffset.UnixEpoch);
        return use(clock);
    }
}
