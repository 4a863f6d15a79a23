/*
 * Checks when a wait for a named animation signal ends: on that signal, at once if it was raised
 * before, or when the object is destroyed.
 */
using vrk.core.animation;
using vrk.testing;

namespace vrk.core.tests.animation;

public sealed class AnimationSignalTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Signal_EndsTheWait_AndCountsUntilTheObjectIsPutAway()
    {
        game.AddService<CommandExecutor>();
        var signal = game.Add<AnimationSignal>();
        var wait = signal.WaitForSignal("Unblock");
        signal.RaiseSignal("Other");
        game.RunFrame();
        Assert.False(wait.IsEnded);

        signal.RaiseSignal("Unblock");
        game.RunFrame();
        Assert.True(wait.IsEnded);
        Assert.True(signal.WaitForSignal("Unblock").IsEnded);

        signal.SetActive(false);
        signal.SetActive(true);
        // Deactivating the object has forgotten the earlier signal, so this wait is open again.
        wait = signal.WaitForSignal("Unblock");
        game.RunFrame();
        Assert.False(wait.IsEnded);

        signal.Object.Destroy();
        game.RunFrames(2);
        // Destruction ends the wait, so nothing keeps waiting for a signal that cannot come.
        Assert.True(wait.IsEnded);
    }
}
