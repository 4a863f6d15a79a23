using System.Diagnostics;
using SkiaSharp;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What the player looks at where there is no graphics card.</summary>
internal sealed class PaintedScreen : IDisposable
{
    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(1280, 720, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

    /// <summary>How many pictures were painted so far.</summary>
    public int Pictures { get; private set; }

    /// <summary>Runs a frame, and paints it if something has changed.</summary>
    /// <returns>How long both take together, in milliseconds.</returns>
    public double RunFrame(HeadlessGame game)
    {
        var start = Stopwatch.GetTimestamp();
        game.RunFrame();

        if (game.Engine.Drawing.HasChanged)
        {
            game.Engine.Drawing.Paint(surface.Canvas);
            Pictures++;
        }

        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public void Dispose() => surface.Dispose();
}
