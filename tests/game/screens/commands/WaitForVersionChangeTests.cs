/*
 * Checks that a task waiting on two versioned collections sleeps while neither changes and wakes
 * when either does. The task counts its rounds, and the test changes one collection at a time with
 * frames in between.
 */
using System.Collections;
using vantrel.commands;

namespace vantrel.tests.commands;

public sealed class WaitForVersionChangeTests
{
    [Fact]
    public void Task_GoesOnAfterAChangeOfAnyModel()
    {
        using var game = new HeadlessGame();
        var (first, second) = (new VersionedList<int>([1]), new VersionedSet<int>());
        // A change made before the wait begins must not end it.
        first.Add(2);
        var rounds = 0;

        IEnumerator refresh()
        {
            while (true)
            {
                rounds++;
                yield return new WaitForVersionChange(first, second);
            }
        }

        game.Add<Screen>().StartTask(refresh());
        game.RunFrames(3);
        Assert.Equal(1, rounds);

        second.Add(1);
        game.RunFrames(3);
        first.Clear();
        game.RunFrames(3);
        // One round at the start and one for each of the two changes.
        Assert.Equal(3, rounds);
    }

    private sealed class Screen : Component;
}
