using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// A picture in memory for machines without a graphics card. What is drawn on it is noted down first; then all processors
/// draw it together, one strip each at a time.
/// </summary>
public sealed class StripSurface : IDisposable
{
    /// <summary>Some strips hold more than others, so that there have to be more than processors. Each costs a little by itself.</summary>
    private const int stripsPerProcessor = 4;

    private const int leastHeight = 32;

    private readonly SKPictureRecorder recorder = new();
    private readonly SKBitmap pixels;
    private readonly SKSurface[] strips;
    private bool isOpen;

    /// <param name="info">What the picture is like.</param>
    /// <param name="processors">How many draw it together; all that there are if it isn't said.</param>
    public StripSurface(SKImageInfo info, int? processors = null)
    {
        var most = stripsPerProcessor * (processors ?? Environment.ProcessorCount);
        var stripHeight = Math.Max(leastHeight, (info.Height + most - 1) / most);
        pixels = new SKBitmap(info);
        strips = new SKSurface[(info.Height + stripHeight - 1) / stripHeight];

        for (var i = 0; i < strips.Length; i++)
        {
            var top = i * stripHeight;
            var part = info.WithSize(info.Width, Math.Min(stripHeight, info.Height - top));
            strips[i] = SKSurface.Create(part, pixels.GetPixels() + (top * pixels.RowBytes), pixels.RowBytes);
            strips[i].Canvas.Translate(0, -top);
        }
    }

    public SKSizeI Size => pixels.Info.Size;

    /// <summary>The pixels, row by row. They are the last picture's until <see cref="End"/>.</summary>
    public SKPixmap Pixels => pixels.PeekPixels();

    /// <summary>The canvas of the next picture.</summary>
    public SKCanvas Begin()
    {
        isOpen = true;
        return recorder.BeginRecording(pixels.Info.Rect, useRTree: true);
    }

    /// <summary>Draws all that was asked for since <see cref="Begin"/>.</summary>
    public void End()
    {
        if (isOpen)
        {
            isOpen = false;
            using var contents = recorder.EndRecording();
            new Work(strips, contents).Run();
        }
    }

    /// <summary>The finished picture, which the caller disposes.</summary>
    public SKImage Copy()
    {
        End();
        using var finished = Pixels;
        return SKImage.FromPixelCopy(finished);
    }

    public void Dispose()
    {
        foreach (var strip in strips)
        {
            strip.Dispose();
        }

        recorder.Dispose();
        pixels.Dispose();
    }

    /// <summary>
    /// Draws one picture. Threads that come when nothing is left to do aren't waited for: while a game starts, all others may be busy for
    /// longer than the picture takes.
    /// </summary>
    private sealed class Work(SKSurface[] strips, SKPicture contents) : IThreadPoolWorkItem
    {
        private int next = -1;
        private int unfinished = strips.Length;

        public void Run()
        {
            for (var i = 1; i < Math.Min(Environment.ProcessorCount, strips.Length); i++)
            {
                ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
            }

            Execute();
            var waiting = new SpinWait();

            while (Volatile.Read(ref unfinished) > 0)
            {
                // Never sleeps: the others have begun their last strips already.
                waiting.SpinOnce(sleep1Threshold: -1);
            }
        }

        public void Execute()
        {
            while (Interlocked.Increment(ref next) is var strip && strip < strips.Length)
            {
                strips[strip].Canvas.DrawPicture(contents);
                Interlocked.Decrement(ref unfinished);
            }
        }
    }
}
