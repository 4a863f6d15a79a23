/*
 * Checks named locks that scene behaviours share. A lock is taken by name and returns at once with
 * success or failure, and it ends by unlocking or by its timeout. WithBehaviorMutex wraps an
 * operation so that it runs only if it gets the lock and frees it when it finishes, fails or is
 * stopped. The steps list records which operations really ran.
 */
using System.Collections;
using vrk.testing;

namespace vrk.core.tests.util;

public sealed class BehaviorMutexTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly BehaviorMutexes mutexes;
    private readonly List<string> steps = [];

    public BehaviorMutexTests() => mutexes = game.AddService<BehaviorMutexes>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Mutex_HasOneHolder_UntilItsTimeIsUp()
    {
        Assert.True(mutexes.Lock("door", 2));
        Assert.False(mutexes.Lock("door"));
        // Names differ by case, so this is another mutex.
        Assert.True(mutexes.Lock("Door"));

        // The timeout follows the scaled clock: five seconds at scale 0 use up nothing of the 2,
        // and later 1.9 + 0.2 exceeds them.
        game.Engine.Clock.Scale = 0;
        game.RunFrame(5);
        Assert.False(mutexes.Lock("door"));

        game.Engine.Clock.Scale = 1;
        game.RunFrame(1.9);
        Assert.False(mutexes.Lock("door"));
        game.RunFrame(0.2);
        Assert.True(mutexes.Lock("door"));
        Assert.Equal(["Warning: Automatically unlocking behavior mutex door due to timeout."], game.Log);
    }

    [Fact]
    public void Operation_RunsOnlyWhileItHoldsTheMutex()
    {
        mutexes.StartTask(work("first").WithBehaviorMutex("door"));
        // An operation that finds the mutex taken is dropped, not queued, so "second" never begins
        // even after "first" has ended.
        mutexes.StartTask(work("second").WithBehaviorMutex("door"));
        game.RunFrames(3);
        mutexes.StartTask(work("third").WithBehaviorMutex("door"));

        Assert.Equal(["first begins", "first ends", "third begins"], steps);
    }

    [Fact]
    public void OperationWhoseTimeWasUp_LeavesTheNextHolderItsLock()
    {
        mutexes.StartTask(work("slow").WithBehaviorMutex("door", timeout: 0.01f));
        game.RunFrame();
        // The timeout has freed the mutex, but "slow" is still running. When it ends, it must not
        // unlock what now belongs to the test.
        Assert.True(mutexes.Lock("door"));

        game.RunFrames(3);

        Assert.Contains("slow ends", steps);
        Assert.False(mutexes.Lock("door"));
    }

    [Fact]
    public void OperationThatFailsOrIsGivenUp_FreesTheMutex()
    {
        game.ExpectsErrors = true;
        mutexes.StartTask(fail().WithBehaviorMutex("door"));
        // The operation fails in its first step, within StartTask, so the mutex is free again
        // without a frame.
        Assert.True(mutexes.Lock("door"));
        mutexes.Unlock("door");

        mutexes.StartTask(work("abandoned").WithBehaviorMutex("door")).Stop();
        Assert.True(mutexes.Lock("door"));
    }

    [Fact]
    public void SceneEvents_GoOnOnlyWithTheMutex()
    {
        var door = game.Build<VantrelMutex>("<VantrelMutex id='door' mutexName='door' onLockSuccess='@door.SetActive(false)'/>");
        mutexes.Lock("door");
        door.RequestLock();
        Assert.True(door.Object.ActiveSelf);

        // Unlocking goes by name, so the component can free a lock that the test took through the
        // service.
        door.RequestUnlock();
        door.RequestLock();
        Assert.False(door.Object.ActiveSelf);
    }

    [Fact]
    public void Unlocking_TellsOfMistakes()
    {
        game.ExpectsErrors = true;
        mutexes.Lock("door");

        // Unlocking a known but free mutex still returns true, with a warning. A name that was
        // never locked returns false, with an error.
        Assert.Equal([true, true, false], new[] { "door", "door", "gate" }.Select(mutexes.Unlock));
        Assert.Equal(
            [
                "Warning: Unlocking a mutex that is already unlocked: door.",
                "Error: Trying to unlock a mutex that does not exist: gate.",
            ],
            game.Log);
    }

    private static IEnumerator fail()
    {
        throw new InvalidOperationException("broken");
#pragma warning disable CS0162 // Makes it an iterator, which fails in its first step.
        yield break;
#pragma warning restore CS0162
    }

    /// <summary>
    /// The two pauses keep the operation, and so its lock, alive over several frames.
    /// </summary>
    private IEnumerator work(string name)
    {
        steps.Add($"{name} begins");
        yield return null;
        yield return null;
        steps.Add($"{name} ends");
    }
}
