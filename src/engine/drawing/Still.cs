using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Draws its object and all below once into a picture, on a worker thread, and then shows that picture until something
/// in it changes. For things that are costly to draw and rarely change, such as a card's face. Tint, material and fill
/// apply to the picture as a whole and don't have it drawn anew.
/// </summary>
public sealed class Still : Visual
{
    /// <summary>A picture this much too small or too large for its place is still shown while the size keeps changing slowly.</summary>
    private const float tolerance = 0.01f;

    /// <summary>Counts how often the contents have changed.</summary>
    private int version = 1;
    private int askedVersion;
    private float askedScale;
    private SKSizeI askedSize;
    private float lastScale;
    private FadeIn fade = new();
    private string? key;
    private float gray;
    private Color shine;
    private Shade? shade;
    private Recoloring? tinting;

    /// <summary>The tint in which it was shown last, without its opacity.</summary>
    private Color lastHue = Color.White;

    /// <summary>The picture to show, which may have to be drawn yet, and the one that shows until then.</summary>
    private KeptPicture? wanted;
    private KeptPicture? shown;

    /// <summary>What the picture can't be drawn without.</summary>
    private readonly List<KeptPicture> awaited = [];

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
            }
        }
    }

    /// <summary>How much colour the whole has lost, from 0 to 1. Much cheaper than a material.</summary>
    public float Gray
    {
        get => gray;
        set => shadeIf(Change(ref gray, value));
    }

    /// <summary>Light that is added to the whole; its opacity doesn't matter.</summary>
    public Color Shine
    {
        get => shine;
        set => shadeIf(Change(ref shine, value with { A = 0 }));
    }

    /// <summary>Whether the picture shows the contents as they are now.</summary>
    public bool IsReady => wanted is { State: PictureState.Ready } && shown == wanted && (key is not null || askedVersion == version);

    /// <summary>Whether players saw all of it when it was drawn last, with nothing standing in for any part.</summary>
    public bool IsWhole { get; private set; }

    public override float Bleed => Reach;

    /// <summary>What the whole picture looks like is not part of it.</summary>
    private protected override Transform? ChangedPlace => Transform.Parent;

    internal override EffectPicture? EffectPicture => null;

    private SKImage? picture => shown?.Pixels;

    /// <summary>
    /// Draws the picture ahead of need. One with a key has to be told again in each frame until it is ready, and as long as its
    /// memory is to be kept. Does nothing while nobody looks.
    /// </summary>
    /// <param name="pixelsPerUnit">How large it will be shown.</param>
    public void Prepare(float pixelsPerUnit)
    {
        if (Object.Game.Drawing.PaintedIn > 0)
        {
            follow(pixelsPerUnit, isInSight: false);
        }
    }

    /// <summary>Gives up the picture, so that it doesn't show any more while the next one is drawn: it is of something else.</summary>
    public void Forget()
    {
        forget();
        fade = new FadeIn();
        Changed();
    }

    /// <summary>Whether it has any picture for the key.</summary>
    internal bool Shows(string wantedKey) => key == wantedKey && picture is not null;

    internal void Invalidate() => version++;

    internal void Paint(Painter painter, in Matrix4 toPixels)
    {
        if (!paintContents(painter, toPixels))
        {
            painter.Paint(this, toPixels);
        }
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        follow(painter.PixelsPerUnit, isInSight: !painter.IsAhead);
        painter.IsWaiting |= key is not null && shown != wanted;

        IsWhole = picture is not null;

        if (picture is not { } pixels)
        {
            fade.Wait(Object.Game.Clock.Unscaled);
            painter.IsWaiting = true;
            drawStandIn(painter, size);
            return;
        }

        var tint = ShownTint;
        pixels = tintOf(shade?.Of(pixels) ?? pixels, ref tint);
        var part = fade.PartAt(Object.Game.Clock.Unscaled);

        if (part == 1)
        {
            painter.Show(this, pixels, Bounds, painter.Picture(tint));
            return;
        }

        painter.IsWaiting = true;
        drawStandIn(painter, size);
        var opacity = painter.Opacity;
        painter.Opacity = opacity * part;
        painter.Show(this, pixels, Bounds, painter.Picture(tint));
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
            forget();
        }
    }

    /// <summary>Draws what the picture will show, if it isn't there yet and nothing stands in for it.</summary>
    private bool paintContents(Painter painter, in Matrix4 toPixels)
    {
        if (picture is not null || StandIn is not null || !painter.Place(toPixels, Area, Bleed))
        {
            return false;
        }

        follow(painter.PixelsPerUnit, isInSight: !painter.IsAhead);

        if (picture is not null)
        {
            return false;
        }

        // As the picture will be.
        var (keepsReadable, isInStill, hasGaps) = (painter.KeepsReadable, painter.IsInStill, painter.HasGaps);
        painter.KeepsReadable = painter.IsInStill = true;
        painter.HasGaps = false;
        var outer = painter.Filter;
        using var both = shade is null ? null : painter.Compose(shade.Filter);
        painter.Filter = both ?? shade?.Filter ?? outer;
        TreePainter.PaintContents(painter, this, toPixels);
        painter.Filter = outer;
        (painter.KeepsReadable, painter.IsInStill) = (keepsReadable, isInStill);
        IsWhole = !painter.HasGaps;
        painter.HasGaps |= hasGaps;
        return true;
    }

    /// <summary>Takes the tint over into the picture, once that has come to rest. Each new one would cost more than it saves.</summary>
    private SKImage tintOf(SKImage pixels, ref Color tint)
    {
        var hue = tint with { A = 1 };

        if (hue != lastHue)
        {
            tinting?.Dispose();
            (tinting, lastHue) = (null, hue);
            return pixels;
        }

        if (hue == Color.White)
        {
            return pixels;
        }

        tint = Color.White with { A = tint.A };
        tinting ??= new Recoloring(SKColorFilter.CreateBlendMode((SKColor)hue.ToSkia(), SKBlendMode.Modulate));
        return tinting.Of(pixels);
    }

    private void shadeIf(bool isChanged)
    {
        if (!isChanged)
        {
            return;
        }

        shade?.Dispose();
        shade = gray == 0 && shine == default ? null : new Shade(gray, shine);
    }

    /// <summary>With a darker edge, so that several that overlap can be told apart.</summary>
    private void drawStandIn(Painter painter, Vector2 size)
    {
        if (StandIn is not { } plain)
        {
            return;
        }

        var color = shade?.Of(plain) ?? plain;
        var bounds = new SKRect(0, 0, size.X, size.Y);
        painter.Canvas.DrawRoundRect(bounds, StandInRadius, StandInRadius, painter.Fill(color));
        var edge = painter.Stroke(Color.Lerp(color, Color.Black with { A = color.A }, 0.4f), 2 / painter.PixelsPerUnit);
        painter.Canvas.DrawRoundRect(bounds, StandInRadius, StandInRadius, edge);
    }

    /// <summary>Finds the picture for the contents as they are, at this size, and has it drawn if there is none.</summary>
    private void follow(float scale, bool isInSight)
    {
        var (stills, frame) = (Object.Game.Drawing.Stills, Object.Game.Clock.Frame);
        var size = Painter.SizeOf(Bounds, scale, scale);
        var isWrongSize = scale == lastScale ? size != askedSize
            : MathF.Abs(scale - lastScale) <= scale * tolerance && MathF.Abs(scale - askedScale) > scale * tolerance;

        if (scale != lastScale && isInSight)
        {
            // Once it has come to rest it gets a picture that fits exactly.
            Changed();
        }

        lastScale = scale;

        if (wanted is null || isWrongSize || wanted.State is PictureState.New or PictureState.Gone)
        {
            (askedScale, askedSize) = (scale, size);
            askedVersion = 0;
            wanted = stills.Find(this, scale, isInSight);
        }

        wanted.Use(frame, isInSight);

        foreach (var part in awaited)
        {
            part.Use(frame, isInSight);
        }

        // One without a key shows its old picture until it is drawn anew.
        if (askedVersion != version && (key is null ? wanted.State != PictureState.Coming : wanted.State == PictureState.Missing))
        {
            var asked = version;

            if (stills.Draw(this, wanted, askedScale, isInSight, awaited))
            {
                askedVersion = asked;
            }
            else if (isInSight)
            {
                // Its turn comes with the next picture of the screen.
                Changed();
            }
        }

        if (wanted.State == PictureState.Coming)
        {
            wanted.Askers.Add(this);
        }

        if (wanted.Pixels is not null)
        {
            shown = wanted;
        }

        if (picture is null && key is not null && stills.FindShown(key) is { } other)
        {
            // Better than a stand-in, though it is as large as elsewhere on the screen.
            shown = other.shown;
        }

        shown?.Use(frame, isInSight);
    }

    private void forget()
    {
        if (wanted is not null && key is null)
        {
            Object.Game.Drawing.Stills.Drop(this);
        }

        wanted = shown = null;
        awaited.Clear();
        shade?.Forget();
        tinting?.Forget();
    }
}
