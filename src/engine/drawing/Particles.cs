using SkiaSharp;
using vrk.engine.animation;
using vrk.engine.art;

namespace vrk.engine.drawing;

/// <summary>What particles look like that have no icon.</summary>
public enum ParticleShape
{
    /// <summary>A soft spot.</summary>
    Dot,

    /// <summary>A soft ring, such as a wave that runs outwards.</summary>
    Ring,
}

/// <summary>
/// Draws the particles of the emitter on the same object, where the camera sees them in space: soft dots, or an icon turned with
/// each. They face the camera however the emitter lies.
/// </summary>
public sealed class Particles : Visual
{
    /// <summary>Dots from this size on, in pixels, are copied from a picture that fits. So they move by whole pixels, which shows in smaller ones.</summary>
    private const int leastCopied = 12;

    private static readonly SKImage dot = makeDot(64);

    /// <summary>Without a graphics card, copying them takes a fifth of the time. One of every second size is enough.</summary>
    private static readonly SKImage?[] dots = new SKImage?[49];

    private static readonly SKImage ring = makeShape(256, [0, 0.6f, 0.84f, 0.91f, 1], [0, 0, 70, 255, 0]);

    private ParticleEmitter? emitter;
    private bool showed;

    /// <summary>The name of an icon; empty for those that look like <see cref="Shape"/>.</summary>
    [Authored]
    public string Symbol { get; set; } = "";

    [Authored]
    public ParticleShape Shape { get; set; }

    /// <summary>How much longer each is in the direction in which it flies: the seconds that it takes for that way. For sparks.</summary>
    [Authored]
    public float Stretch { get; set; }

    /// <summary>Adds light to what is behind instead of covering it.</summary>
    [Authored]
    public bool Glows { get; set; } = true;

    /// <summary>Particles fly out of the object's rectangle.</summary>
    public override float Bleed => 2000;

    internal override bool IsFlat => false;

    protected internal override void OnCreated() => emitter = GetComponent<ParticleEmitter>();

    protected internal override void OnLateFrame()
    {
        var shows = emitter is { Particles.Length: > 0 };

        if (shows || showed)
        {
            Changed();
        }

        showed = shows;
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (emitter is null)
        {
            return;
        }

        var toPixels = painter.ToPixels;
        var fromParticles = emitter.InWorld ? toPixels * Transform.WorldToLocal : toPixels;
        var pixelsPerUnit = pixelsAtDistanceOne(toPixels);
        var icon = Symbol.Length > 0 ? Icons.Get(Symbol) : null;
        var image = Shape == ParticleShape.Ring ? ring : dot;
        painter.Canvas.ResetMatrix();

        foreach (ref readonly var particle in emitter.Particles)
        {
            var place = fromParticles.Project(particle.Position);

            if (place.W <= 0)
            {
                continue;
            }

            var paint = painter.Fill(particle.Color * Tint);
            paint.BlendMode = Glows ? SKBlendMode.Plus : SKBlendMode.SrcOver;
            var (x, y, half) = (place.X / place.W, place.Y / place.W, particle.Size * pixelsPerUnit / place.W / 2);
            var bounds = new SKRect(x - half, y - half, x + half, y + half);

            if (icon is null && Stretch > 0)
            {
                var end = fromParticles.Project(particle.Position + (particle.Velocity * Stretch));
                drawStreak(painter.Canvas, new Vector2(x, y), end.W > 0 ? new Vector2(end.X, end.Y) / end.W : new Vector2(x, y), half, paint);
            }
            else if (icon is null && Shape == ParticleShape.Dot && half >= leastCopied / 2 && (int)half < dots.Length)
            {
                var copied = dots[(int)half] ??= makeDot((int)half * 2);
                painter.Canvas.DrawImage(copied, MathF.Round(x - (copied.Width / 2)), MathF.Round(y - (copied.Height / 2)), default(SKSamplingOptions), paint);
            }
            else if (icon is null)
            {
                painter.Canvas.DrawImage(image, bounds, new SKSamplingOptions(SKFilterMode.Linear), paint);
            }
            else
            {
                // As the emitter's own x axis shows there.
                var turn = MathF.Atan2(toPixels[1, 0] - (y * toPixels[3, 0]), toPixels[0, 0] - (x * toPixels[3, 0]));
                painter.Canvas.Save();
                painter.Canvas.RotateDegrees((turn * 180 / MathF.PI) - particle.Rotation, x, y);
                icon.Draw(painter.Canvas, bounds, paint);
                painter.Canvas.Restore();
            }
        }
    }

    /// <summary>How many pixels a unit covers across the line of sight, at the distance 1.</summary>
    private static float pixelsAtDistanceOne(in Matrix4 toPixels)
    {
        var right = new Vector3(toPixels[0, 0], toPixels[0, 1], toPixels[0, 2]);
        var away = new Vector3(toPixels[3, 0], toPixels[3, 1], toPixels[3, 2]);
        return away == Vector3.Zero ? right.Length() : (right - (away * Vector3.Dot(right, away) / away.LengthSquared())).Length();
    }

    private static void drawStreak(SKCanvas canvas, Vector2 from, Vector2 to, float half, SKPaint paint)
    {
        var way = to - from;
        canvas.Save();
        canvas.Translate(from.X, from.Y);
        canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
        canvas.DrawImage(dot, new SKRect(-half, -half, way.Length() + half, half), new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    private static SKImage makeDot(int side) => makeShape(side, [0, 0.25f, 0.6f, 1], [255, 110, 25, 0]);

    /// <summary>Something round. It has no colours of its own, so the paint's colour shows.</summary>
    /// <param name="side">In pixels.</param>
    /// <param name="places">From the middle, 0, to the edge, 1.</param>
    /// <param name="opacities">How much it covers there.</param>
    private static SKImage makeShape(int side, float[] places, byte[] opacities)
    {
        using var surface = SKSurface.Create(new SKImageInfo(side, side, SKColorType.Alpha8, SKAlphaType.Premul));
        var colors = Array.ConvertAll(opacities, static opacity => SKColors.Black.WithAlpha(opacity));
        using var fade = SKShader.CreateRadialGradient(new SKPoint(side / 2f, side / 2f), side / 2f, colors, places, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fade };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    }
}
