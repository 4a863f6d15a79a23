using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>Has the pictures of stills drawn by worker threads and keeps their memory within a limit.</summary>
internal sealed class StillStore(Engine game) : IDisposable
{
    /// <summary>How many keyed stills are noted down in one frame. Players who scroll should not feel it.</summary>
    private const int mostPerFrame = 6;

    private readonly List<Still> stills = [];
    private readonly Stack<Painter> painters = [];
    private PictureStore<(string Key, SKSizeI Size)>? kept;
    private int lastFrame;
    private int doneInFrame;

    /// <summary>When one that the player sees last had to be drawn.</summary>
    private int neededIn = -1;

    /// <summary>Draws pictures inside the call that needs them, so that every run gives the same frames.</summary>
    public bool DrawsAtOnce { get; set; }

    /// <summary>How much memory pictures that are out of sight may keep.</summary>
    public long MostBytes { get; set; } = 192L << 20;

    public void Add(Still still) => stills.Add(still);

    public void Remove(Still still) => stills.Remove(still);

    /// <summary>The picture that stills with this key share.</summary>
    public KeptPicture Find(string key, SKSizeI size)
    {
        kept ??= new(game, "stills", mostBytes: 96L << 20, mostFileBytes: 256L << 20);
        var picture = kept.Get((key, size), nameOf);

        if (picture.State == PictureState.New)
        {
            kept.Fetch(picture, draw: null);
        }

        return picture;
    }

    /// <summary>A still on the screen that shows a picture for the key, in whatever size.</summary>
    public Still? FindShown(string key)
    {
        foreach (var still in stills)
        {
            if (still.Shows(key))
            {
                return still;
            }
        }

        return null;
    }

    /// <summary>Has a picture that was never drawn before drawn from the contents of a still.</summary>
    /// <returns>False if enough was done in this frame.</returns>
    public bool Draw(Still still, KeptPicture picture, float scale, bool isInSight)
    {
        if (!DrawsAtOnce && !mayDraw(isInSight))
        {
            return false;
        }

        var size = SizeOf(still, scale);
        var contents = record(still, still.Area, scale, size.Width, size.Height, out var isWaiting);

        if (isWaiting)
        {
            contents.Dispose();
        }
        else
        {
            kept!.Fetch(picture, () => draw(contents, size.Width, size.Height), contents);
        }

        return true;
    }

    /// <summary>How large the picture of a still is in pixels.</summary>
    public static SKSizeI SizeOf(Still still, float scale)
    {
        var area = still.Area;
        return new SKSizeI(lengthOf(area.Width), lengthOf(area.Height));

        // What is whole but for the last digit is not rounded up.
        int lengthOf(float units) => Math.Max(1, (int)MathF.Ceiling(((units + (2 * still.Bleed)) * scale) - 0.01f));
    }

    public void Draw(Still still, int version, float scale)
    {
        var size = SizeOf(still, scale);
        var contents = record(still, still.Area, scale, size.Width, size.Height, out var isWaiting);

        // It will be asked for again when all is there. Nobody should see it change before then.
        if (isWaiting)
        {
            contents.Dispose();
            return;
        }

        if (DrawsAtOnce)
        {
            using (contents)
            {
                still.Take(draw(contents, size.Width, size.Height), version, scale);
            }

            return;
        }

        var context = still.Object.Game.Context;

        Background.Run(() =>
        {
            using (contents)
            {
                var picture = draw(contents, size.Width, size.Height);
                context.Post(_ => still.Take(picture, version, scale), null);
            }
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

        kept?.Dispose();
    }

    private static string nameOf((string Key, SKSizeI Size) picture)
    {
        var name = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(picture.Key)).AsSpan(0, 16));
        return string.Create(CultureInfo.InvariantCulture, $"{name}-{picture.Size.Width}x{picture.Size.Height}.webp");
    }

    private static SKImage draw(SKPicture contents, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.DrawPicture(contents);
        return surface.Snapshot();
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

    /// <summary>What is out of sight has to wait until all is there that the player sees.</summary>
    private bool mayDraw(bool isInSight)
    {
        var frame = game.Clock.Frame;

        if (isInSight)
        {
            neededIn = frame;
        }
        else if (neededIn >= frame - 1)
        {
            return false;
        }

        doneInFrame = lastFrame == frame ? doneInFrame + 1 : 1;
        lastFrame = frame;
        return doneInFrame <= mostPerFrame;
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
