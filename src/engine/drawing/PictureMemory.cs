using System.Runtime.InteropServices;

namespace vrk.engine.drawing;

/// <summary>Where the pixels of pictures lie.</summary>
internal static class PictureMemory
{
    /// <summary>The C library's number for the size from which on memory comes straight from the system, and goes back there at once.</summary>
    private const int threshold = -3;

    private const int smallestPicture = 1 << 18;

    /// <summary>
    /// Keeps pictures out of the C library's heaps. Each thread has one, where pictures that others give up leave gaps, and by itself the
    /// library soon puts large ones there as well: over a few matches the gaps add up to hundreds of megabytes.
    /// </summary>
    public static void KeepApart()
    {
        try
        {
            _ = mallopt(threshold, smallestPicture);
        }
        catch (Exception other) when (other is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another system's library.
        }
    }

    [DllImport("libc")]
    private static extern int mallopt(int parameter, int value);
}
