using System.Collections;
using vrk.core.diagnostics;

namespace vrk.core.diagnostics;

/// <summary>
/// Frees memory when the system runs short of it, at most every three seconds. Commands and listeners that are gone are forgotten
/// with each change of the scene.
/// </summary>
public sealed class MemoryWatchdog : Component
{
    private const double MEMORY_CLEANUP_DELAY = 3;
    private const double COMMAND_REGISTRY_PURGE_FREQUENCY = 10000;

    private StepTask? cleanup;
    private double nextCleanup;
    private double nextCommandRegistryPurge;

    /// <summary>Memory runs short: let go of what can be had again. Listeners can be added on any thread.</summary>
    public event Action? OnMemoryWarningResolution;

    /// <summary>A clean-up has ended.</summary>
    public event Action<MemoryCleanupEvent>? OnPostMemoryWarning;

    protected override void OnCreated() => nextCleanup = Time.Now + MEMORY_CLEANUP_DELAY;

    protected override void OnStarted()
    {
        nextCommandRegistryPurge = Time.Unscaled + COMMAND_REGISTRY_PURGE_FREQUENCY;
        Engine.Current.Host.Machine.MemoryRanLow += handleLowMemory;
        Engine.Current.Scenes.Loaded += purge;
    }

    protected override void OnDestroyed()
    {
        Engine.Current.Host.Machine.MemoryRanLow -= handleLowMemory;
        Engine.Current.Scenes.Loaded -= purge;
    }

    protected override void OnFrame()
    {
        if (Time.Unscaled >= nextCommandRegistryPurge)
        {
            nextCommandRegistryPurge += COMMAND_REGISTRY_PURGE_FREQUENCY;
            CommandRegistry.PurgeDeadCommands();
        }
    }

    /// <summary>One listener that fails must not keep the others from freeing what they hold.</summary>
    private static void raise<T>(T? listeners, Action<T> call)
        where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, listener.Target as EngineObject);
            }
        }
    }

    private static void purge(Scene scene, LoadMode mode) => FreeMemoryCommand.ForgetWhatIsGone();

    private void handleLowMemory()
    {
        if (Time.Now >= nextCleanup && cleanup is not { IsEnded: false })
        {
            nextCleanup = Time.Now + MEMORY_CLEANUP_DELAY;
            cleanup = StartTask(cleanUp());
        }
    }

    private IEnumerator cleanUp()
    {
        var before = MemoryTracker.GetReportableMemoryUsage();
        raise(OnMemoryWarningResolution, static listener => listener());
        yield return new FreeMemoryCommand(FreeMemoryCommand.FreeMemoryOptions.UnloadUnusedResources);
        var result = new MemoryCleanupEvent(before, MemoryTracker.GetReportableMemoryUsage());
        raise(OnPostMemoryWarning, listener => listener(result));
    }

    /// <summary>In bytes; 0 in development builds.</summary>
    public readonly record struct MemoryCleanupEvent(ulong MemoryBefore, ulong MemoryAfter);
}
