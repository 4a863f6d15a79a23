/*
 * Pins down when step tasks run, wait, fail and end, by running a HeadlessGame frame by frame. A
 * test starts iterators on an Idle component, and they note their progress in the shared trace,
 * which is then compared as a whole, so missing, surplus and misplaced steps all show. StartTask
 * takes the first step inside the call, in frame 0 if no frame has run; later steps come from
 * RunFrame. The helpers steps and failing supply iterators that wait a given number of frames and
 * then finish or throw.
 */
using System.Collections;
using vrk.testing;

namespace vrk.engine.tests.tasks;

public sealed class TaskTests
{
    /// <summary>
    /// Entries from steps read name, step number, "@" and frame: "a1@2" is the second step of "a",
    /// taken in frame 2. xUnit creates a new instance for each test case, so the list starts empty.
    /// </summary>
    private readonly List<string> trace = [];

    /// <summary>The frame in which the next step comes, after one that was taken before the first frame.</summary>
    [Theory]
    [InlineData("nothing", 1)]
    [InlineData("zero seconds", 1)]
    [InlineData("0.1 seconds", 3)]
    [InlineData("0.1 seconds at half speed", 6)]
    [InlineData("0.1 unscaled seconds at half speed", 3)]
    [InlineData("three frames", 3)]
    [InlineData("until true", 1)]
    [InlineData("until the second frame", 2)]
    [InlineData("while before the second frame", 2)]
    [InlineData("end of frame", 1)]
    [InlineData("fixed step", 1)]
    [InlineData("an ended task", 1)]
    [InlineData("a task of three steps", 3)]
    [InlineData("a failing task", 1)]
    [InlineData("a finished background task", 1)]
    [InlineData("a failed background task", 1)]
    [InlineData("a scene load", 2)]
    [InlineData("something unknown", 1)]
    public void Step_ContinuesWhenWhatItProducedIsOver(string produced, int frame)
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        var owner = game.Add<Idle>();
        game.Engine.Scenes.Source = new EmptyScenes();
        // Half speed halves game time only: the scaled wait then takes 6 frames instead of 3,
        // while the unscaled one still takes 3.
        game.Engine.Clock.Scale = produced.EndsWith("half speed") ? 0.5f : 1;

        // The values are made before the waiting task starts, so a task among them has already
        // taken its first step. steps("other", 3) runs in frames 0 to 3, and its waiter goes on in
        // frame 3 itself, not one frame later. A failed task releases its waiter like a finished
        // one, and an unknown object waits one frame like null.
        object? value = produced switch
        {
            "nothing" => null,
            "zero seconds" => Pause.Seconds(0),
            "0.1 seconds" or "0.1 seconds at half speed" => Pause.Seconds(0.0999),
            "0.1 unscaled seconds at half speed" => Pause.UnscaledSeconds(0.0999),
            "three frames" => Pause.Frames(3),
            "until true" => Pause.Until(() => true),
            "until the second frame" => Pause.Until(() => Time.Frame == 2),
            "while before the second frame" => Pause.While(() => Time.Frame < 2),
            "end of frame" => Pause.EndOfFrame,
            "fixed step" => Pause.FixedStep,
            "an ended task" => owner.StartTask(steps("other", 0)),
            "a task of three steps" => owner.StartTask(steps("other", 3)),
            "a failing task" => owner.StartTask(failing(afterFrames: 1)),
            "a finished background task" => Task.CompletedTask,
            "a failed background task" => Task.FromException(new IOException()),
            "a scene load" => game.Engine.Scenes.Load("other", LoadMode.Additive),
            _ => new object(),
        };

        // Stays 0 if the iterator never goes on, which matches none of the expected frames.
        var continuedIn = 0;

        IEnumerator waiting()
        {
            yield return value;
            continuedIn = Time.Frame;
        }

        var task = owner.StartTask(waiting());

        // The limit of 10 lies above the longest expected wait of 6, so a wait that never ends
        // fails the assertion instead of hanging the test.
        for (var i = 0; i < 10 && !task.IsEnded; i++)
        {
            game.RunFrame();
        }

        Assert.Equal(frame, continuedIn);
    }

    [Fact]
    public void FirstStep_RunsInsideTheCall_AndLaterOnesOncePerFrame()
    {
        using var game = new HeadlessGame();
        var task = game.Add<Idle>().StartTask(steps("a", 2));

        // Checked before any frame has run, which proves that the first step was taken by
        // StartTask itself.
        Assert.Equal(["a0@0"], trace);
        Assert.False(task.IsEnded);
        game.RunFrames(2);

        Assert.Equal(["a0@0", "a1@1", "a2@2"], trace);
        Assert.True(task.IsEnded);
    }

    /// <summary>A task takes one step per frame, wherever in the frame it was started.</summary>
    [Theory]
    [InlineData(FramePhase.Events)]
    [InlineData(FramePhase.Drawing)]
    public void TaskStartedInAFrame_TakesItsSecondStepInTheNext(FramePhase phase)
    {
        using var game = new HeadlessGame();
        var owner = game.Add<Idle>();
        var started = false;
        game.Engine.Join(phase, () =>
        {
            // The callback runs again in the next frame, and the flag keeps it from starting a
            // second task there.
            if (!started)
            {
                started = true;
                owner.StartTask(steps("a", 1));
            }
        });

        game.RunFrames(2);

        // A second step in the starting frame would show up as "a1@1".
        Assert.Equal(["a0@1", "a1@2"], trace);
    }

    [Fact]
    public void NestedIterators_CostNoFrame()
    {
        using var game = new HeadlessGame();

        IEnumerator outer()
        {
            // An iterator that ends without yielding gives control back at once, so "waiting"
            // begins within the same StartTask call. In frame 1 the end of "waiting", the whole of
            // "last" and the end of the outer iterator follow one another in the same way.
            yield return steps("empty", 0);
            yield return steps("waiting", 1);
            yield return steps("last", 0);
            trace.Add("end@" + Time.Frame);
        }

        game.Add<Idle>().StartTask(outer());
        game.RunFrame();

        Assert.Equal(["empty0@0", "waiting0@0", "waiting1@1", "last0@1", "end@1"], trace);
    }

    [Fact]
    public void FailingNestedIterator_IsDisposed_AndItsCallerGoesOnInTheNextFrame()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };

        IEnumerator outer()
        {
            // With 0 frames to wait it throws on its first step, while StartTask is still running.
            // The exception is logged and ends only the nested iterator.
            yield return failing(afterFrames: 0);
            trace.Add("outer@" + Time.Frame);
        }

        var task = game.Add<Idle>("owner").StartTask(outer());

        Assert.Equal(["disposed"], trace);
        Assert.Equal(["Exception: IOException: broken"], game.Log);
        game.RunFrame();

        // Unlike a normal end, a failure costs the caller a frame: it goes on in frame 1, not in
        // frame 0.
        Assert.Equal(["disposed", "outer@1"], trace);
        Assert.True(task.IsEnded);
    }

    [Theory]
    [InlineData("stopped")]
    [InlineData("all stopped")]
    [InlineData("object deactivated")]
    [InlineData("parent deactivated")]
    [InlineData("object destroyed")]
    [InlineData("component destroyed")]
    public void EndedTask_DisposesItsIteratorsInnermostFirst(string ending)
    {
        using var game = new HeadlessGame();
        var parent = new SceneObject("parent");
        var owner = game.Add<Idle>("owner", parent.Transform);

        // Waits on the inner iterator, or for one frame if that is null. The finally block notes
        // the disposal, while "went on" would betray a level that was resumed after its task had
        // ended.
        IEnumerator level(string name, IEnumerator? inner)
        {
            try
            {
                yield return inner;
                trace.Add(name + " went on");
            }
            finally
            {
                trace.Add(name);
            }
        }

        // The outer level is waiting inside the inner one when the task is ended, so there are two
        // iterators to dispose.
        var task = owner.StartTask(level("outer", level("inner", null)));

        switch (ending)
        {
            case "stopped":
                task.Stop();
                break;
            case "all stopped":
                owner.StopTasks();
                break;
            case "object deactivated":
                owner.SetActive(false);
                break;
            case "parent deactivated":
                parent.SetActive(false);
                break;
            case "object destroyed":
                owner.Object.DestroyNow();
                break;
            case "component destroyed":
                owner.DestroyNow();
                break;
        }

        Assert.True(task.IsEnded);
        Assert.Equal(["inner", "outer"], trace);
        // Further frames must neither resume a level nor dispose it a second time.
        game.RunFrames(2);
        Assert.Equal(["inner", "outer"], trace);
    }

    /// <summary>The rest of the step still runs; what it produces is dropped.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TaskThatEndsItself_IsDisposedWhenItsStepReturns(bool byDeactivating)
    {
        using var game = new HeadlessGame();
        var owner = game.Add<Idle>();
        StepTask task = null!;

        IEnumerator selfEnding()
        {
            try
            {
                // The first step runs inside StartTask, before its result is assigned to task.
                // Waiting one frame here makes sure that task is set when Stop is called on it.
                yield return null;

                if (byDeactivating)
                {
                    owner.SetActive(false);
                }
                else
                {
                    task.Stop();
                }

                // The task has ended, but its iterator is in the middle of a step and can be
                // disposed only when that step returns.
                trace.Add("rest");
                // Calling steps only creates the iterator. As the runner drops it, its body never
                // starts and no "dropped0" appears in the trace.
                yield return steps("dropped", 1);
                trace.Add("never");
            }
            finally
            {
                trace.Add("disposed");
            }
        }

        task = owner.StartTask(selfEnding());
        game.RunFrames(3);

        Assert.Equal(["rest", "disposed"], trace);
        Assert.True(task.IsEnded);
    }

    /// <summary>A condition that ends the task it was asked for, or a finally block that starts the task anew, must not confuse the rest.</summary>
    [Fact]
    public void TasksThatChangeTheirOwnerWhileTheyEnd_DoSoOnce()
    {
        using var game = new HeadlessGame();
        var owner = game.Add<Idle>();
        StepTask waiting = null!;

        // Runs while the engine is asking whether the wait is over, and stops the very task that
        // it is asked for. Although it returns true, that task must not go on.
        bool stopAll()
        {
            owner.StopTasks();
            return true;
        }

        IEnumerator impatient()
        {
            yield return Pause.Until(stopAll);
            trace.Add("never");
        }

        IEnumerator stubborn()
        {
            try
            {
                trace.Add("begins");
                yield return Pause.While(() => true);
            }
            finally
            {
                // Runs in the middle of StopTasks, as the task is disposed, and adds a new task to
                // the owner that is being cleared. The new one must outlive that call.
                waiting = owner.StartTask(steps("again", 1));
            }
        }

        owner.StartTask(stubborn());
        owner.StartTask(impatient());
        game.RunFrames(3);

        // The condition is first asked in frame 1, so the new task takes its first step there and
        // its second in frame 2. A single "again0" shows that the finally block ran once.
        Assert.Equal(["begins", "again0@1", "again1@2"], trace);
        Assert.True(waiting.IsEnded);
    }

    [Fact]
    public void DisabledComponent_KeepsItsTasks_AndAnInactiveObjectStartsNone()
    {
        using var game = new HeadlessGame();
        var owner = game.Add<Idle>();
        owner.StartTask(steps("a", 1));
        // Disabling the component leaves its task running, as "a1@1" shows; only an inactive
        // object refuses new ones.
        owner.Enabled = false;
        game.RunFrame();
        owner.SetActive(false);

        var refused = owner.StartTask(steps("b", 1));

        // A refused start returns a task that has already ended, not null, and takes no step: "b0"
        // is missing from the trace.
        Assert.True(refused.IsEnded);
        Assert.Equal(["a0@0", "a1@1"], trace);
        Assert.Equal(["Warning: Idle cannot start a task while its object is inactive."], game.Log);
    }

    /// <summary>A queue steps its commands itself and hands their waits to the engine.</summary>
    [Fact]
    public void IteratorSteppedByHand_MayEndWhileTheRunnerWaitsForIt()
    {
        using var game = new HeadlessGame();
        var owner = game.Add<Idle>();
        var inner = steps("inner", 3);

        IEnumerator passing()
        {
            yield return inner;
            trace.Add("passed@" + Time.Frame);
        }

        owner.StartTask(passing());

        // Uses up the iterator behind the runner's back. The runner took its first step in
        // StartTask, and this loop takes the rest.
        while (inner.MoveNext())
        {
        }

        // Drops the entries of the inner steps, so that only what the next frame does is compared.
        trace.Clear();
        game.RunFrame();

        // The runner finds the inner iterator at its end and goes on with the outer one in the
        // same frame.
        Assert.Equal(["passed@1"], trace);
    }

    [Fact]
    public void FixedSteps_FollowGameTime_NotFrames()
    {
        using var game = new HeadlessGame();
        game.Engine.Clock.FixedDelta = 0.01f;

        IEnumerator fixedSteps()
        {
            while (true)
            {
                yield return Pause.FixedStep;
                trace.Add("step@" + Time.Frame);
            }
        }

        game.Add<Idle>().StartTask(fixedSteps());
        // With steps of 0.01, this frame's 0.025 gives two steps and leaves 0.005. The next 0.001
        // makes 0.006, too little for a step, and 0.005 more makes 0.011, so the third step comes
        // in frame 3.
        game.RunFrame(0.025);
        game.RunFrame(0.001);
        game.RunFrame(0.005);
        game.RunFrame(60);

        Assert.Equal(["step@1", "step@1", "step@3"], trace.Take(3));
        // The last frame of 60 seconds would owe about 6000 steps. The range shows that the engine
        // limits how many it catches up on in one frame.
        Assert.InRange(trace.Count, 20, 40);
    }

    [Fact]
    public void AwaitOnTheMainThread_ResumesThereInAFrame_AndItsFailureIsLogged()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        var thread = Environment.CurrentManagedThreadId;
        var resumedOn = 0;

        // An async void method hands nobody a task to look at, so its exception goes to the
        // synchronization context that was current when it was called.
        async void work()
        {
            await Task.Run(() => { });
            resumedOn = Environment.CurrentManagedThreadId;
            throw new IOException("lost");
        }

        work();
        game.WaitForThreads(() => resumedOn != 0);
        // The exception reaches the context as a callback of its own, after the resumed code has
        // run, so one more frame is run before the log is checked.
        game.RunFrame();

        Assert.Equal(thread, resumedOn);
        Assert.Equal(["Exception: IOException: lost"], game.Log);
    }

    /// <summary>
    /// Waits the given number of times and so takes one step more than that: 2 waits give steps 0,
    /// 1 and 2. With 0 waits it ends in its first step without yielding.
    /// </summary>
    private IEnumerator steps(string name, int waits)
    {
        for (var i = 0; i < waits; i++)
        {
            trace.Add(name + i + "@" + Time.Frame);
            yield return null;
        }

        trace.Add(name + waits + "@" + Time.Frame);
    }

    /// <summary>
    /// Throws after the given number of waits, in the first step if that is 0. The finally block
    /// notes that the iterator was cleaned up.
    /// </summary>
    private IEnumerator failing(int afterFrames)
    {
        try
        {
            for (var i = 0; i < afterFrames; i++)
            {
                yield return null;
            }

            throw new IOException("broken");
        }
        finally
        {
            trace.Add("disposed");
        }
    }

    private sealed class Idle : Component;

    private sealed class EmptyScenes : ISceneSource
    {
        /// <summary>
        /// Accepts any name and builds nothing, so a load succeeds without a real scene.
        /// </summary>
        public bool Build(string name) => true;
    }
}
