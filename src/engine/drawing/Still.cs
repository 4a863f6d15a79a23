using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Draws its object and all below once into a picture, on a worker thread, and then shows that picture until something
/// in it changes. For things that are costly to draw and rarely change, such as a card's face. Tint, material and fill
/// apply to the picture as a whole and don't have it drawn anew.
/// </summary>
public sealed class Still : Visual
{
    /// <summary>A picture this much too small or too large for its place is still shown while the size keeps changing.</summary>
    private const float tolerance = 0.01f;

    private int version = 1;
    private int pictureVersion;
    private int askedVersion;
    private float pictureScale;
    private float askedScale;
    private float lastScale;
    private SKImage? own;
    private FadeIn fade = new();

    private string? key;

    /// <summary>What the key asks for, and what there is to show of it.</summary>
    private KeptPicture? wanted;
    private KeptPicture? shown;

    /// <summary>How far the contents reach over the object's rectangle on every side.</summary>
    [Authored("bleed")]
    public float Reach { get; set; }

    /// <summary>Shown as a rounded shape until the first picture is ready. Null draws the contents themselves meanwhile.</summary>
    [Authored]
    public Color? StandIn { get; set; }

    [Authored]
    public float StandInRadius { get; set; }

    /// <summary>
    /// All that the contents follow from, in words. Stills with the same key share their picture, and it is kept on this device:
    /// the contents are only drawn if that was never done before. Null for what may change at any time.
    /// </summary>
    [Authored]
    public string? Key
    {
        get => key;
        set
        {
            if (key != value)
            {
                Forget();
                key = value;
                fade = new FadeIn();
                Changed();
            }
        }
    }

    /// <summary>Whether the picture shows the contents as they are now.</summary>
    public bool IsReady => picture is not null && (key is null ? pictureVersion == version : shown == wanted);

    public override float Bleed => Reach;

    /// <summary>What the whole picture looks like is not part of it.</summary>
    private protected override Transform? ChangedPlace => Transform.Parent;

    internal int DrawnIn { get; private set; }

    internal long Bytes => own is null ? 0 : (long)own.Width * own.Height * 4;

    private SKImage? picture => key is null ? own : shown?.Pixels;

    /// <summary>
    /// Draws the picture ahead of need. One with a key has to be told again in each frame until it is ready, and as long as its
    /// memory is to be kept.
    /// </summary>
    /// <param name="pixelsPerUnit">How large it will be shown.</param>
    public void Prepare(float pixelsPerUnit)
    {
        if (key is not null)
        {
            follow(key, pixelsPerUnit, isInSight: false);
        }
        else if (!IsReady && askedVersion != version)
        {
            ask(pixelsPerUnit);
        }
    }

    /// <summary>Whether it has any picture for the key.</summary>
    internal bool Shows(string wantedKey) => key == wantedKey && picture is not null;

    internal void Invalidate() => version++;

    internal void Paint(Painter painter, in Matrix4 toPixels)
    {
        if (picture is null && StandIn is null && painter.Place(toPixels, Area, Bleed))
        {
            update(painter.PixelsPerUnit);

            if (picture is null)
            {
                TreePainter.PaintContents(painter, this, toPixels);
                return;
            }
        }

        painter.Paint(this, toPixels);
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        var scale = painter.PixelsPerUnit;
        update(scale);

        painter.IsWaiting |= key is not null && shown != wanted;

        if (picture is not { } pixels)
        {
            fade.Wait(Object.Game.Clock.Unscaled);
            painter.IsWaiting = true;
            drawStandIn(painter, size);
            return;
        }

        var part = fade.PartAt(Object.Game.Clock.Unscaled);

        if (part == 1)
        {
            draw(pixels, painter, size);
            return;
        }

        painter.IsWaiting = true;
        drawStandIn(painter, size);
        var opacity = painter.Opacity;
        painter.Opacity = opacity * part;
        draw(pixels, painter, size);
        painter.Opacity = opacity;
        Changed();
    }

    internal override void Switched(bool on)
    {
        base.Switched(on);

        if (on)
        {
            Object.Game.Drawing.Stills.Add(this);
        }
        else
        {
            Object.Game.Drawing.Stills.Remove(this);
            Forget();
        }
    }

    /// <summary>Gives the memory of the picture back.</summary>
    internal void Forget()
    {
        own?.Dispose();
        own = null;
        wanted = shown = null;
        pictureVersion = askedVersion = 0;
        pictureScale = askedScale = 0;
    }

    internal void Take(SKImage drawn, int drawnVersion, float scale)
    {
        if (drawnVersion < pictureVersion || !ActiveAndEnabled || key is not null)
        {
            drawn.Dispose();
            return;
        }

        own?.Dispose();
        own = drawn;
        pictureVersion = drawnVersion;
        pictureScale = scale;
        Changed();
    }

    /// <summary>With a darker edge, so that several that overlap can be told apart.</summary>
    private void drawStandIn(Painter painter, Vector2 size)
    {
        if (StandIn is not { } color)
        {
            return;
        }

        var bounds = new SKRect(0, 0, size.X, size.Y);
        painter.Canvas.DrawRoundRect(bounds, StandInRadius, StandInRadius, painter.Fill(color));
        var edge = painter.Stroke(Color.Lerp(color, Color.Black with { A = color.A }, 0.4f), 2 / painter.PixelsPerUnit);
        painter.Canvas.DrawRoundRect(bounds, StandInRadius, StandInRadius, edge);
    }

    private void draw(SKImage picture, Painter painter, Vector2 size)
    {
        var canvas = painter.Canvas;
        var place = canvas.TotalMatrix;
        var paint = painter.Picture(ShownTint);

        if (place is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 }
            && MathF.Abs(place.ScaleX - pictureScale) * size.X < 0.5f && MathF.Abs(place.ScaleY - pictureScale) * size.Y < 0.5f)
        {
            // Pixel by pixel, or its letters would lose their edges.
            var corner = place.MapPoint(-Bleed, -Bleed);
            canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X), MathF.Round(corner.Y)));
            canvas.DrawImage(picture, 0, 0, default(SKSamplingOptions), paint);
            canvas.SetMatrix(place);
            return;
        }

        var exact = MathF.Abs(painter.PixelsPerUnit - pictureScale) <= pictureScale * tolerance;
        var sampling = exact ? new SKSamplingOptions(SKFilterMode.Linear) : new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        canvas.DrawImage(picture, new SKRect(-Bleed, -Bleed, size.X + Bleed, size.Y + Bleed), sampling, paint);
    }

    /// <summary>Has the picture drawn if there is none for the contents as they are, or at this size.</summary>
    private void update(float scale)
    {
        if (key is not null)
        {
            follow(key, scale, isInSight: true);
            return;
        }

        DrawnIn = Object.Game.Clock.Frame;
        var settled = MathF.Abs(scale - lastScale) <= scale * tolerance;
        lastScale = scale;

        var outdated = pictureVersion != version && askedVersion != version;
        var wrongSize = MathF.Abs(scale - pictureScale) > scale * tolerance && MathF.Abs(scale - askedScale) > scale * tolerance;

        if (outdated || (wrongSize && (settled || picture is null)))
        {
            ask(scale);
        }
    }

    /// <summary>Keeps in line with the picture that all stills with the key share.</summary>
    private void follow(string key, float scale, bool isInSight)
    {
        var (stills, frame) = (Object.Game.Drawing.Stills, Object.Game.Clock.Frame);
        var settled = MathF.Abs(scale - lastScale) <= scale * tolerance;
        lastScale = scale;
        var isWrongSize = settled && MathF.Abs(scale - askedScale) > scale * tolerance;

        if (wanted is null || isWrongSize || wanted.State is PictureState.New or PictureState.Gone)
        {
            askedScale = scale;
            askedVersion = 0;
            wanted = stills.Find(key, StillStore.SizeOf(this, scale));
        }

        if (wanted.State == PictureState.Missing && askedVersion != version)
        {
            var asked = version;

            if (stills.Draw(this, wanted, askedScale, isInSight))
            {
                askedVersion = asked;
            }
            else if (isInSight)
            {
                // Its turn comes with the next picture of the screen.
                Changed();
            }
        }

        if (wanted.State == PictureState.Ready && shown != wanted)
        {
            shown = wanted;
            pictureScale = askedScale;
        }
        else if (wanted.State == PictureState.Coming)
        {
            wanted.Askers.Add(this);
        }

        if (shown?.Pixels is null && stills.FindShown(key) is { } other)
        {
            // Better than a stand-in, though it is as large as elsewhere on the screen.
            (shown, pictureScale) = (other.shown, other.pictureScale);
        }

        wanted.UsedIn = frame;

        if (shown is not null)
        {
            shown.UsedIn = frame;
        }
    }

    private void ask(float scale)
    {
        askedVersion = version;
        askedScale = scale;
        Object.Game.Drawing.Stills.Draw(this, version, scale);
    }
}
