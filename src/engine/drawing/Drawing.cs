using System.Collections.Immutable;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Draws the scene. It knows whether anything that shows has changed since the last picture; if not, there is nothing to
/// draw.
/// </summary>
public sealed class Drawing : IDisposable
{
    private readonly Engine game;
    private readonly List<Drawn> screen = [];
    private readonly List<Drawn> world = [];
    private readonly List<Drawn> shown = [];
    private readonly DepthOrder depths = new();
    private readonly Painter painter = new();

    /// <summary>All that are switched on, in the order in which they came. They come and go in thousands.</summary>
    private readonly LinkedList<Drawn> pieces = [];

    private int version = 1;
    private int drawnVersion;
    private bool collected;
    private ImmutableArray<Camera> cameras = [];

    /// <summary>Kept for the next time they are looked for.</summary>
    private readonly List<Camera> found = [];

    internal Drawing(Engine game)
    {
        this.game = game;
        Stills = new StillStore(game);
    }

    /// <summary>The size of the window's contents in pixels.</summary>
    public Vector2 ScreenSize { get; private set; } = new(1920, 1080);

    public Color Background { get; set; } = Color.Parse("#12141C");

    /// <summary>What content calls the quality levels, from level 0 on. Several may have one name.</summary>
    public ImmutableArray<string> QualityLevels { get; set; } = ["Low", "High"];

    /// <summary>How much is drawn for looks alone: at 0 panels have no soft shadows, at 1 everything is there.</summary>
    public int QualityLevel
    {
        get;
        set
        {
            field = value;
            version++;
        }
    } = 1;

    /// <summary>Whether panels may have soft shadows, if the quality level has them.</summary>
    public bool HasShadows
    {
        get;
        set
        {
            field = value;
            version++;
        }
    } = true;

    /// <summary>Whether the next picture would differ from the last.</summary>
    public bool HasChanged => version != drawnVersion;

    /// <summary>Whether the last picture showed everything as it should be, and no stand-ins for pictures that are still to come.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Another number whenever something that shows has changed.</summary>
    public int Version => version;

    /// <summary>Draws the pictures of stills inside the frame that needs them, so that every run gives the same pictures.</summary>
    public bool DrawsStillsAtOnce
    {
        get => Stills.DrawsAtOnce;
        set => Stills.DrawsAtOnce = value;
    }

    /// <summary>Names the content that came after the program. Stills that were kept of another version are drawn anew.</summary>
    public string ContentVersion
    {
        set => Stills.ContentVersion = value;
    }

    /// <summary>All that are switched on, in the order in which they draw. The array stays as it is while they come and go.</summary>
    public ImmutableArray<Camera> Cameras
    {
        get
        {
            collect();
            return cameras;
        }
    }

    public KeyedTexts Texts { get; } = new();

    /// <summary>Whether the player sees stand-ins for pictures that are still to come.</summary>
    internal bool LacksPictures => PaintedIn > 0 && !IsComplete;

    internal StillStore Stills { get; }

    /// <summary>The frame whose picture is on the screen.</summary>
    internal int PaintedIn { get; private set; }

    internal PictureWork PictureWork { get; } = new();

    /// <summary>Those that are switched on.</summary>
    internal List<Backdrop> Backdrops { get; } = [];

    /// <summary>How many trees are drawn over the rest of their canvas.</summary>
    internal int OnTops { get; set; }

    /// <summary>Called by whoever owns the window, before the frame in which the new size counts.</summary>
    public void SetScreenSize(Vector2 size)
    {
        if (size == ScreenSize || size.X < 1 || size.Y < 1)
        {
            return;
        }

        ScreenSize = size;
        version++;

        for (var node = pieces.First; node is not null; node = node.Next)
        {
            (node.Value as Canvas)?.Fit();
        }

        // Their smallest readable size is another one now.
        for (var node = pieces.First; node is not null; node = node.Next)
        {
            (node.Value as Text)?.Reset();
        }
    }

    /// <summary>
    /// Gives up pictures that were on none of the last screens. Called with each change of the screen; whoever needs them again reads them
    /// from the disk.
    /// </summary>
    public void ForgetOldPictures() => ArtStore.Current.BeginScreen();

    /// <summary>Draws everything from scratch.</summary>
    public void Paint(SKCanvas target)
    {
        painter.HasShadows = HasShadows && QualityLevel > 0;
        paintPictures();
        drawnVersion = version;

        foreach (var backdrop in Backdrops)
        {
            if (backdrop.Wants(ScreenSize))
            {
                using var recorder = new SKPictureRecorder();
                paintScreen(recorder.BeginRecording(new SKRect(0, 0, ScreenSize.X, ScreenSize.Y)), backdrop);
                backdrop.Take(recorder.EndRecording(), ScreenSize);
            }
        }

        paintScreen(target, null);
        PaintedIn = game.Clock.Frame;
        IsComplete = !painter.IsWaiting;
    }

    public void Dispose()
    {
        painter.Dispose();
        Stills.Dispose();
    }

    /// <summary>The canvases over all that cameras show, in the order in which they are drawn.</summary>
    internal List<Drawn> ScreenCanvases()
    {
        collect();
        StableSort.Sort(screen, static (canvas, other) => canvas.Order.CompareTo(other.Order));
        return screen;
    }

    /// <summary>
    /// Fills a list with what this camera shows of all that stands in the world, in the order in which it is drawn. Whoever keeps the list
    /// empties it as soon as they can: a single piece holds the whole screen that it was part of, also when that is long gone.
    /// </summary>
    internal void FindPieces(Camera camera, List<Drawn> all)
    {
        collect();
        depths.Find(world, camera, all);
    }

    /// <summary>Something at this place looks different now, so every still that holds it is out of date.</summary>
    internal void Changed(Transform? at)
    {
        version++;

        for (var node = at; node is not null; node = node.Parent)
        {
            node.Object.Look?.Still?.Invalidate();
        }
    }

    /// <summary>The tree changed: what is drawn in which order has to be worked out again.</summary>
    internal void Rearranged(Transform? at)
    {
        collected = false;
        Changed(at);
    }

    internal void Switch(Drawn piece, bool on)
    {
        if (on)
        {
            pieces.AddLast(piece.Node);
        }
        else
        {
            pieces.Remove(piece.Node);
        }

        Rearranged(piece.Transform);
    }

    /// <summary>A piece inside a canvas or a still is drawn with it.</summary>
    private static bool isPartOfAnother(Drawn piece)
    {
        for (var node = piece.Transform.Parent; node is not null; node = node.Parent)
        {
            if (node.Object.Look is { } look && (look.Canvas is not null || look.Still is not null))
            {
                return true;
            }
        }

        return piece is Visual && piece.Object.Look is { } own && (own.Canvas is not null || (own.Still is not null && piece is not Still));
    }

    private static bool isOn(Camera camera) => camera.ActiveAndEnabled && TreePainter.IsShown(camera.Transform);

    private void collect()
    {
        if (collected)
        {
            return;
        }

        collected = true;
        screen.Clear();
        world.Clear();
        found.Clear();

        foreach (var piece in pieces)
        {
            if (piece is Camera camera)
            {
                found.Add(camera);
            }
            else if (!isPartOfAnother(piece))
            {
                if (piece is Canvas { Space: CanvasSpace.Screen })
                {
                    screen.Add(piece);
                }
                else
                {
                    world.Add(piece);
                }
            }
        }

        StableSort.Sort(found, static (camera, other) => camera.Depth.CompareTo(other.Depth));

        // Whoever goes through them now has the others to their end.
        if (!CollectionsMarshal.AsSpan(found).SequenceEqual(cameras.AsSpan()))
        {
            cameras = [.. found];
        }
    }

    /// <summary>Cameras that draw on pictures come first, so that the screen shows those as they are now.</summary>
    private void paintPictures()
    {
        foreach (var camera in Cameras)
        {
            if (camera.Target is { Pixels: not null } picture && isOn(camera))
            {
                using var surface = SKSurface.Create(
                    new SKImageInfo((int)picture.Size.X, (int)picture.Size.Y, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
                painter.Begin(surface.Canvas);
                paintThrough(camera, surface.Canvas);
                picture.Replace(surface.Snapshot());
            }
        }
    }

    private void paintThrough(Camera camera, SKCanvas target)
    {
        camera.OnBeforeDrawing.Invoke(camera);
        var toPixels = camera.ToPixels();
        var pixels = camera.PixelRect;
        target.Save();
        target.ResetMatrix();
        target.ClipRect(new SKRect(pixels.X, camera.SurfaceSize.Y - pixels.YMax, pixels.XMax, camera.SurfaceSize.Y - pixels.Y));

        if (camera.Background is { } background)
        {
            target.Clear(background.ToSkia());
        }

        FindPieces(camera, shown);

        foreach (var piece in shown)
        {
            TreePainter.PaintRoot(painter, piece, toPixels);
        }

        shown.Clear();
        target.Restore();
    }

    /// <summary>Draws all that cameras and canvases show; before a backdrop, only what lies behind its canvas.</summary>
    private void paintScreen(SKCanvas target, Backdrop? front)
    {
        painter.Begin(target);
        target.ResetMatrix();
        target.Clear(Background.ToSkia());

        foreach (var camera in Cameras)
        {
            if (camera.Target is null && isOn(camera))
            {
                paintThrough(camera, target);
            }
        }

        var height = ScreenSize.Y;
        var toPixels = Matrix4.Translate(new Vector3(0, height, 0)) * Matrix4.Scale(new Vector3(1, -1, 1));

        painter.KeepsReadable = true;

        foreach (var canvas in ScreenCanvases())
        {
            if (front is not null && front.Transform.IsWithin(canvas.Transform))
            {
                break;
            }

            TreePainter.PaintRoot(painter, canvas, toPixels);
        }

        painter.KeepsReadable = false;
        target.ResetMatrix();
    }
}
