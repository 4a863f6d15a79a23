using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>Has the pictures of stills drawn by worker threads and keeps their memory within a limit.</summary>
internal sealed class StillStore(Engine game) : IDisposable
{
    /// <summary>How many new stills are noted down in one frame. Players who scroll should not feel it.</summary>
    private const int mostPerFrame = 6;

    /// <summary>How many seconds of a frame may go into noting down those that have changed: many small ones, or few large ones.</summary>
    private const double mostTime = 0.008;

    private readonly List<Still> stills = [];
    private readonly Stack<Painter> painters = [];

    /// <summary>By key and size; those without a key belong to their still and are not kept on the disk.</summary>
    private PictureStore<(object Owner, SKSizeI Size)>? kept;

    private int lastFrame;
    private int doneInFrame;
    private double spentInFrame;

    /// <summary>When the templates were changed last that came with the program.</summary>
    private long? templatesFrom;

    /// <summary>When one that the player sees last had to be drawn.</summary>
    private int neededIn = -1;

    /// <summary>Draws pictures inside the call that needs them, so that every run gives the same frames.</summary>
    public bool DrawsAtOnce { get; set; }

    /// <inheritdoc cref="Drawing.ContentVersion"/>
    public string ContentVersion
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                kept?.Clear();
            }
        }
    } = "";

    public void Add(Still still) => stills.Add(still);

    public void Remove(Still still) => stills.Remove(still);

    /// <summary>The picture that a still shares with all of its key, or has to itself.</summary>
    public KeptPicture Find(Still still, float scale, bool isInSight)
    {
        kept ??= new(game, "stills", mostBytes: 96L << 20, mostFileBytes: 256L << 20);
        var picture = kept.Get(still.Key is { } key ? (key, Painter.SizeOf(still.Bounds, scale, scale)) : (still, default), nameFile, isInSight);

        if (picture.State == PictureState.New)
        {
            kept.Fetch(picture, draw: null);
        }

        return picture;
    }

    /// <summary>Gives up the picture that a still has to itself.</summary>
    public void Drop(Still still) => kept!.Drop((still, default));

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

    /// <summary>Has a picture drawn from the contents of a still.</summary>
    /// <param name="still">Whose it is.</param>
    /// <param name="picture">The picture.</param>
    /// <param name="scale">How many pixels a unit has.</param>
    /// <param name="isInSight">Whether the player looks at it.</param>
    /// <param name="awaited">Gets those without which nothing is drawn. It will be asked for again when they are there.</param>
    /// <returns>False if enough was done in this frame.</returns>
    public bool Draw(Still still, KeptPicture picture, float scale, bool isInSight, List<KeptPicture> awaited)
    {
        if (!DrawsAtOnce && !mayDraw(isInSight, picture.Pixels is not null))
        {
            return false;
        }

        var start = game.Clock.Real;

        var size = Painter.SizeOf(still.Bounds, scale, scale);
        var contents = record(still, still.Area, scale, size.Width, size.Height, isInSight, awaited, out var isWaiting);

        // Nobody should see it change before all is there.
        if (isWaiting)
        {
            contents.Dispose();
        }
        else
        {
            kept!.Fetch(picture, () => draw(contents, size.Width, size.Height), contents);
        }

        spentInFrame += game.Clock.Real - start;
        return true;
    }

    public void Dispose()
    {
        foreach (var painter in painters)
        {
            painter.Dispose();
        }

        kept?.Dispose();
    }

    private static SKImage draw(SKPicture contents, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.DrawPicture(contents);
        return surface.Snapshot();
    }

    /// <summary>What was drawn from other templates is kept under other names, where nobody asks for it.</summary>
    private string? nameFile((object Owner, SKSizeI Size) picture)
    {
        if (picture.Owner is not string key)
        {
            return null;
        }

        templatesFrom ??= new DirectoryInfo(game.Host.ContentFolder) is { Exists: true } folder
            ? folder.EnumerateFiles("*.xml", SearchOption.AllDirectories).Select(static file => file.LastWriteTimeUtc.Ticks).DefaultIfEmpty().Max()
            : 0;
        var name = Convert.ToHexStringLower(
            SHA256.HashData(Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{key} {templatesFrom} {ContentVersion}"))).AsSpan(0, 16));
        return string.Create(CultureInfo.InvariantCulture, $"{name}-{picture.Size.Width}x{picture.Size.Height}.webp");
    }

    /// <summary>Notes down on the main thread what a worker then draws.</summary>
    private SKPicture record(Still still, in Rect area, float scale, int width, int height, bool isInSight, List<KeptPicture> awaited, out bool isWaiting)
    {
        using var recorder = new SKPictureRecorder();
        var painter = painters.TryPop(out var idle) ? idle : new Painter();
        painter.Begin(recorder.BeginRecording(new SKRect(0, 0, width, height)));
        painter.KeepsReadable = painter.IsInStill = true;
        painter.IsAhead = !isInSight;

        var toPixels = Matrix4.Scale(new Vector3(scale, -scale, 1))
            * Matrix4.Translate(new Vector3(still.Bleed - area.X, -(area.Y + area.Height + still.Bleed), 0));
        TreePainter.PaintContents(painter, still, toPixels);
        isWaiting = painter.IsWaiting;
        awaited.Clear();
        awaited.AddRange(painter.Awaited);
        painters.Push(painter);
        return recorder.EndRecording();
    }

    /// <summary>What is out of sight has to wait until all is there that the player sees.</summary>
    private bool mayDraw(bool isInSight, bool isChange)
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

        if (lastFrame != frame)
        {
            (lastFrame, doneInFrame, spentInFrame) = (frame, 0, 0);
        }

        return isChange ? spentInFrame < mostTime : ++doneInFrame <= mostPerFrame;
    }
}
