using System.Runtime;

namespace vrk.core.sqlite.archetypes;

/// <summary>
/// Keeps the garbage collector from running while much is made that stays: each collection in between would find nothing to
/// free and copy all of it. It ends early if more memory is taken than was expected. Of several at a time only one counts.
/// </summary>
internal readonly struct CollectionPause : IDisposable
{
    private readonly bool isHeld;

    public CollectionPause(long expectedBytes)
    {
        try
        {
            isHeld = expectedBytes > 0 && GC.TryStartNoGCRegion(expectedBytes, disallowFullBlockingGC: true);
        }
        catch (Exception failure) when (failure is InvalidOperationException or ArgumentOutOfRangeException)
        {
            // There is one already, or the heap cannot grow that much.
        }
    }

    public void Dispose()
    {
        if (!isHeld || GCSettings.LatencyMode != GCLatencyMode.NoGCRegion)
        {
            return;
        }

        try
        {
            GC.EndNoGCRegion();
        }
        catch (InvalidOperationException)
        {
            // It has just ended by itself.
        }
    }
}
