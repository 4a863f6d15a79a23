using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Draws its object and all below once into a picture, on a worker thread, and then shows that picture until something
/// in it changes. For things that are costly to draw and rarely change, such as a card's face.
/// </summary>
public sealed class Still : Drawn
{
    /// <summary>A picture this much too small or too large for its place is still shown while the size keeps changing.</summary>
    private const float tolerance = 0.01f;

    private int version = 1;
    private int pictureVersion;
    private int askedVersion;
    private float pictureScale;
    private float askedScale;
    private float lastScale;
    private SKImage? picture;

    /// <summary>How far the contents reach over the object's rectangle on every side.</summary>
    [Authored]
    public float Bleed { get; set; }

    /// <summary>Shown as a rounded shape until the first picture is ready. Null draws the contents themselves meanwhile.</summary>
    [Authored]
    public Color? StandIn { get; set; }

    [Authored]
    public float StandInRadius { get; set; }

    /// <summary>Whether the picture shows the contents as they are now.</summary>
    public bool IsReady => picture is not null && pictureVersion == version;

    internal int DrawnIn { get; private set; }

    internal long Bytes => picture is null ? 0 : (long)picture.Width * picture.Height * 4;

    /// <summary>Draws the picture ahead of need.</summary>
    /// <param name="pixelsPerUnit">How large it will be shown.</param>
    public void Prepare(float pixelsPerUnit)
    {
        if (!IsReady && askedVersion != version)
        {
            ask(pixelsPerUnit);
        }
    }

    internal void Invalidate() => version++;

    internal void Paint(Painter painter, in Matrix4 toPixels)
    {
        var area = Area;

        if (!painter.Place(toPixels, area, Bleed))
        {
            return;
        }

        DrawnIn = Object.Game.Clock.Frame;
        var scale = painter.PixelsPerUnit;
        var settled = MathF.Abs(scale - lastScale) <= scale * tolerance;
        lastScale = scale;

        var outdated = pictureVersion != version && askedVersion != version;
        var wrongSize = MathF.Abs(scale - pictureScale) > scale * tolerance && MathF.Abs(scale - askedScale) > scale * tolerance;

        if (outdated || (wrongSize && (settled || picture is null)))
        {
            ask(scale);
        }

        if (picture is not null)
        {
            var exact = MathF.Abs(scale - pictureScale) <= scale * tolerance;
            var sampling = exact ? new SKSamplingOptions(SKFilterMode.Linear) : new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
            painter.Canvas.DrawImage(
                picture,
                new SKRect(-Bleed, -Bleed, area.Width + Bleed, area.Height + Bleed),
                sampling,
                painter.Opacity < 1 ? painter.Fill(Color.White) : null);
        }
        else if (StandIn is { } color)
        {
            painter.Canvas.DrawRoundRect(0, 0, area.Width, area.Height, StandInRadius, StandInRadius, painter.Fill(color));
        }
        else
        {
            TreePainter.PaintContents(painter, this, toPixels);
        }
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
        picture?.Dispose();
        picture = null;
        pictureVersion = askedVersion = 0;
        pictureScale = askedScale = 0;
    }

    internal void Take(SKImage drawn, int drawnVersion, float scale)
    {
        if (drawnVersion < pictureVersion || !ActiveAndEnabled)
        {
            drawn.Dispose();
            return;
        }

        picture?.Dispose();
        picture = drawn;
        pictureVersion = drawnVersion;
        pictureScale = scale;
        Object.Game.Drawing.Changed(Transform.Parent);
    }

    private void ask(float scale)
    {
        askedVersion = version;
        askedScale = scale;
        Object.Game.Drawing.Stills.Draw(this, version, scale);
    }
}
