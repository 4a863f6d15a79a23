using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>Has the pictures of stills drawn by worker threads and keeps their memory within a limit.</summary>
internal sealed class StillStore : IDisposable
{
    private readonly List<Still> stills = [];
    private readonly Stack<Painter> painters = [];

    /// <summary>Draws pictures inside the call that needs them, so that every run gives the same frames.</summary>
    public bool DrawsAtOnce { get; set; }

    /// <summary>How much memory pictures that are out of sight may keep.</summary>
    public long MostBytes { get; set; } = 192L << 20;

    public void Add(Still still) => stills.Add(still);

    public void Remove(Still still) => stills.Remove(still);

    public void Draw(Still still, int version, float scale)
    {
        var area = still.Area;
        var width = Math.Max(1, (int)MathF.Ceiling((area.Width + (2 * still.Bleed)) * scale));
        var height = Math.Max(1, (int)MathF.Ceiling((area.Height + (2 * still.Bleed)) * scale));
        var contents = record(still, area, scale, width, height, out var isWaiting);

        // It will be asked for again when all is there. Nobody should see it change before then.
        if (isWaiting)
        {
            contents.Dispose();
            return;
        }

        if (DrawsAtOnce)
        {
            still.Take(draw(contents, width, height), version, scale);
            return;
        }

        var context = still.Object.Game.Context;

        Background.Run(() =>
        {
            var picture = draw(contents, width, height);
            context.Post(_ => still.Take(picture, version, scale), null);
        });
    }

    /// <summary>Gives up the pictures that have been out of sight for longest, if there are too many.</summary>
    public void Trim()
    {
        var bytes = 0L;

        foreach (var still in stills)
        {
            bytes += still.Bytes;
        }

        while (bytes > MostBytes && longestUnseen() is { } unseen)
        {
            bytes -= unseen.Bytes;
            unseen.Forget();
        }
    }

    public void Dispose()
    {
        foreach (var painter in painters)
        {
            painter.Dispose();
        }
    }

    private static SKImage draw(SKPicture contents, int width, int height)
    {
        using (contents)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
            surface.Canvas.DrawPicture(contents);
            return surface.Snapshot();
        }
    }

    /// <summary>Notes down on the main thread what a worker then draws.</summary>
    private SKPicture record(Still still, in Rect area, float scale, int width, int height, out bool isWaiting)
    {
        using var recorder = new SKPictureRecorder();
        var painter = painters.TryPop(out var idle) ? idle : new Painter();
        painter.Begin(recorder.BeginRecording(new SKRect(0, 0, width, height)));

        var toPixels = Matrix4.Scale(new Vector3(scale, -scale, 1))
            * Matrix4.Translate(new Vector3(still.Bleed - area.X, -(area.Y + area.Height + still.Bleed), 0));
        TreePainter.PaintContents(painter, still, toPixels);
        isWaiting = painter.IsWaiting;
        painters.Push(painter);
        return recorder.EndRecording();
    }

    private Still? longestUnseen()
    {
        Still? oldest = null;

        foreach (var still in stills)
        {
            if (still.Bytes > 0 && still.DrawnIn < still.Object.Game.Clock.Frame && (oldest is null || still.DrawnIn < oldest.DrawnIn))
            {
                oldest = still;
            }
        }

        return oldest;
    }
}
