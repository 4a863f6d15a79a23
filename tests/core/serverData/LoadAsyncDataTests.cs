/*
 * Steps a load by hand through MoveNext, which returns true while data is pending and false once
 * the load has ended, well or badly. The sources count their requests, and a test decides when
 * their data is there or whether a request throws.
 */
using vrk.core.errors;
using vrk.core.serverData;

namespace vrk.core.tests.serverData;

public sealed class LoadAsyncDataTests
{
    [Fact]
    public void Load_EndsWhenAllHaveTheirData()
    {
        Source ready = new() { Initialized = true }, slow = new();
        var load = new LoadAsyncData(slow, ready, slow);

        // The source given twice counts once. Progress is 0 although one source is ready, since
        // nothing is looked at before the first step.
        Assert.Equal((2, 0f), (load.Total, load.GetPercent()));
        Assert.True(load.MoveNext());
        Assert.Equal((0.5f, slow), (load.GetPercent(), Assert.Single(load.PendingData)));
        Assert.Equal("Status called before Command is complete!", Assert.Throws<InvalidOperationException>(() => load.Status).Message);

        slow.Initialized = true;
        Assert.False(load.MoveNext());
        // Even the source that was ready from the start has been asked once, and a second step
        // asks nobody again.
        Assert.Equal((ErrorInfo.NONE, 1f, 1, 1), (load.Status, load.GetPercent(), slow.Requests, ready.Requests));
    }

    [Fact]
    public void SourceThatFails_EndsTheLoad()
    {
        Source broken = new() { Failure = new IOException() }, other = new();
        var load = new LoadAsyncData(broken, other);

        Assert.False(load.MoveNext());
        // The exception ends up in the status instead of leaving MoveNext, and the sources after
        // the broken one are not asked.
        Assert.Equal((-1, broken.Failure, 0), (load.Status.Code, load.Status.Exception, other.Requests));
    }

    [Fact]
    public void NothingToLoad_IsLoaded()
    {
        var load = new LoadAsyncData();

        // Zero of zero counts as complete.
        Assert.Equal(1, load.GetPercent());
        Assert.False(load.MoveNext());
        Assert.True(load.Status.Succeeded);
    }

    private sealed class Source : IAsyncData
    {
        public Exception? Failure { get; init; }

        public int Requests { get; private set; }

        public bool Initialized { get; set; }

        public void Request()
        {
            Requests++;

            if (Failure is not null)
            {
                throw Failure;
            }
        }
    }
}
