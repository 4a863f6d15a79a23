namespace vrk.core.diagnostics;

/// <summary>Measures the memory in use and remembers the extremes. All values are in bytes, and 0 until they are measured.</summary>
public class MemoryTracker
{
    private const long bytesInMegabyte = 1 << 20;

    public ulong CurrentMemoryUsage { get; private set; }

    public ulong FreeMemory { get; private set; }

    public ulong MinMemoryUsage { get; private set; }

    public ulong MaxMemoryUsage { get; private set; }

    /// <summary>There is no profiler to ask.</summary>
    public ulong ProfilerMemoryUsage => 0;

    /// <summary>What the program uses.</summary>
    public static ulong GetCurrentMemoryUsage() => (ulong)Engine.Current.Host.Machine.MemoryUsed;

    /// <summary>How much more the machine has than the program uses.</summary>
    public static ulong GetFreeMemory()
    {
        var machine = Engine.Current.Host.Machine;
        return (ulong)Math.Max(machine.Facts.MemoryMegabytes * bytesInMegabyte - machine.MemoryUsed, 0);
    }

    /// <summary>What statistics are told: nothing of development builds.</summary>
    public static ulong GetReportableMemoryUsage() =>
        Engine.Current.Host.Machine.Facts.IsDevelopmentBuild ? 0 : GetCurrentMemoryUsage();

    public void UpdateMemory()
    {
        CurrentMemoryUsage = GetCurrentMemoryUsage();
        FreeMemory = GetFreeMemory();
        MinMemoryUsage = MinMemoryUsage == 0 ? CurrentMemoryUsage : Math.Min(MinMemoryUsage, CurrentMemoryUsage);
        MaxMemoryUsage = Math.Max(MaxMemoryUsage, CurrentMemoryUsage);
    }

    public void Reset() => CurrentMemoryUsage = FreeMemory = MinMemoryUsage = MaxMemoryUsage = 0;
}
