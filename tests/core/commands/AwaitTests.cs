/*
 * Covers the border between async functions and frame-driven commands, in both directions.
 * Awaiting a pause, a command, an enumerator or a scene load must go on in the main thread, and a
 * background task wrapped as a command must hold its runner up until it ends. The awaits depend on
 * the CommandExecutor added in the constructor, and frames pass only when a test runs them, which
 * makes frame numbers exact. Traced commands write "name, step @ frame" into the shared trace, and
 * "ended" when their body is left.
 */
using System.Collections;
using vrk.testing;

namespace vrk.core.tests.commands;

public sealed class AwaitTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly List<string> trace = [];
    private readonly CommandExecutor executor;

    public AwaitTests() => executor = game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    /// <summary>What an asynchronous function awaited in frame 0, the frame in which it goes on, and what it then has.</summary>
    [Theory]
    [InlineData("end of frame", 1, "")]
    [InlineData("0.1 s", 3, "")]
    [InlineData("command of no frames", 1, "")]
    [InlineData("command of two frames", 3, "")]
    [InlineData("last value", 2, "b")]
    [InlineData("last value after a pause", 4, "Pause")]
    [InlineData("failing command", 2, "IOException")]
    [InlineData("scene load", 2, "SceneLoad")]
    public void Await_GoesOnInTheMainThread(string what, int frame, string result)
    {
        game.Engine.Scenes.Source = new EmptyScenes();
        var load = game.Engine.Scenes.Load("other", LoadMode.Additive);
        // Called in the main thread in frame 0, so the frame of completion can be predicted. Even
        // a command that needs no frames goes on in frame 1, not within frame 0.
        var work = awaiting(what, load);
        game.RunUntil(() => work.IsCompleted);
        Assert.Equal(frame, game.Engine.Clock.Frame);
        Assert.Equal((result, true), work.FinishedResult());

        // The same await begun on a pool thread must come back to the main thread too. Its frame
        // isn't checked, since the moment at which the pool starts the work varies.
        work = Task.Run(() => awaiting(what, load));
        game.WaitForThreads(() => work.IsCompleted, HeadlessGame.FrameTime);
        Assert.Equal((result, true), work.FinishedResult());
    }

    [Fact]
    public void EndOfTheScene_OrNoScene_EndsTheAwait()
    {
        var waiting = wait();
        // Destroying the executor's object cancels the pending await instead of leaving it open
        // forever.
        executor.Object.DestroyNow();
        Assert.True(waiting.IsCanceled);

        // With the executor gone, a new await fails at once. The task is inspected and not
        // awaited, so its exception sits inside an AggregateException.
        Assert.Contains("Could not find CommandExecutor", wait().Exception!.InnerException!.Message);

        static async Task wait() => await Pause.Seconds(9);
    }

    /// <summary>Whichever of the two comes first.</summary>
    [Fact]
    public void CompletionAndContinuation_AlwaysMeet()
    {
        var continued = 0;

        for (var i = 0; i < 500; i++)
        {
            var awaiter = new SimpleKorrinSafeAwaiter<int>();
            // Tells that the other thread is already running, so that OnCompleted and Complete
            // overlap as closely as possible. Without it, Complete would mostly win.
            var ready = 0;
            var other = Task.Run(() =>
            {
                Volatile.Write(ref ready, 1);
                awaiter.OnCompleted(() => continued++);
            });
            Patience.WaitFor(() => Volatile.Read(ref ready) == 1);
            awaiter.Complete(i, null);
            Patience.WaitFor(() => other.IsCompleted);
            Assert.Equal(i, awaiter.GetResult());
        }

        // Gives continuations queued for the main thread their turn before they are counted.
        // Exactly 500 means that none was lost and none ran twice.
        game.RunFrame();
        Assert.Equal(500, continued);
    }

    [Fact]
    public void Commands_WaitForBackgroundTasks()
    {
        var source = new TaskCompletionSource<int>();
        var command = source.Task.AsCommand();
        CommandUtil.Execute(command);
        game.RunFrame();
        Assert.False(command.Completed);
        source.SetResult(7);
        game.RunFrame();
        Assert.Equal(7, command.Result);

        var failed = Task.FromException<int>(new IOException("broken"));
        var cancelled = Task.FromCanceled<int>(new CancellationToken(canceled: true));
        Assert.Throws<IOException>(() => failed.AsCommand().MoveNext());
        Assert.Throws<IOException>(() => failed.AsIEnumerator().MoveNext());
        // Cancellation is where the two wrappers differ: the command throws, the plain enumerator
        // just ends. A failure comes out of both as the IOException itself, without an
        // AggregateException around it.
        Assert.Throws<TaskCanceledException>(() => cancelled.AsCommand().MoveNext());
        Assert.False(cancelled.AsIEnumerator().MoveNext());
    }

    [Fact]
    public void Coroutine_IsActiveUntilItEndsOrIsStopped()
    {
        var ending = new VRKCoroutine(executor, new Traced(trace, "a", 1));
        var stopped = new VRKCoroutine(executor, new Traced(trace, "b", 9));
        Assert.True(ending.Active && stopped.Active);
        game.RunFrame();
        // The first coroutine has already ended by itself, and stopping it then leaves Completed
        // true. The second is cut off in its wait, so it is inactive but not completed.
        ending.Stop();
        stopped.Stop();

        Assert.False(ending.Active || stopped.Active);
        Assert.Equal((true, false), (ending.Completed, stopped.Completed));
        Assert.Equal("b ended", trace[^1]);
    }

    [Fact]
    public void ListsOfCommands_RunAsOneOperation()
    {
        CommandUtil.Execute(CoroutineUtil.ExecuteSerial(new Traced(trace, "a", 1), new Traced(trace, "b", 1)));
        game.RunFrames(2);
        // The second command takes its first step in frame 1, in which the first one ends, so two
        // commands of one wait each need two frames and not three.
        Assert.Equal(["a0@0", "a1@1", "a ended", "b0@1", "b1@2", "b ended"], trace);

        Assert.True(CommandUtil.Execute(CoroutineUtil.ExecuteParallel(new Noop(), new Noop())).IsEnded);
    }

    /// <returns>The result's type or text, and whether the function went on in the main thread.</returns>
    private async Task<(string Result, bool OnMainThread)> awaiting(string what, SceneLoad load)
    {
        object? result = null;

        try
        {
            switch (what)
            {
                case "end of frame":
                    await Pause.EndOfFrame;
                    break;
                case "0.1 s":
                    await Pause.Seconds(0.0999);
                    break;
                case "scene load":
                    result = await load;
                    break;
                default:
                    result = await operation(what);
                    break;
            }
        }
        catch (IOException failure)
        {
            // Turned into a result, so that the failing case can be checked by type name like the
            // others.
            result = failure;
        }

        var type = result is Pause ? "Pause" : result is string text ? text : result?.GetType().Name ?? "";
        // Read after the await, so it tells where the function went on, not where it was called.
        return (type, game.Engine.Context.IsMainThread);
    }

    /// <summary>
    /// The await yields the last value the enumerator produced: "b" from the list, or the Pause
    /// that the traced command handed out. Commands that produce nothing give null, which becomes
    /// the empty text.
    /// </summary>
    private IEnumerator operation(string what) => what switch
    {
        "command of no frames" => new Noop(),
        "command of two frames" => new WaitForFramesAndSeconds(2, 0),
        "last value" => new List<string> { "b" }.GetEnumerator(),
        "last value after a pause" => new Traced([], "a", 1, Pause.Frames(3)),
        _ => new Failing([], "f", 2),
    };
}
