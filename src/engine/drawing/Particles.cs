using SkiaSharp;
using vrk.engine.animation;
using vrk.engine.art;

namespace vrk.engine.drawing;

/// <summary>Draws the particles of the emitter on the same object: soft dots, or an icon turned with each.</summary>
public sealed class Particles : Visual
{
    private static readonly SKImage dot = makeDot(64);

    private ParticleEmitter? emitter;
    private bool showed;

    /// <summary>The name of an icon; empty for soft dots.</summary>
    [Authored]
    public string Symbol { get; set; } = "";

    /// <summary>Adds light to what is behind instead of covering it.</summary>
    [Authored]
    public bool Glows { get; set; } = true;

    /// <summary>Particles fly out of the object's rectangle.</summary>
    public override float Bleed => 2000;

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

        var area = Area;
        var toLocal = emitter.InWorld ? Transform.WorldToLocal : Matrix4.Identity;
        var icon = Symbol.Length > 0 ? Icons.Get(Symbol) : null;

        foreach (ref readonly var particle in emitter.Particles)
        {
            var place = toLocal.TransformPoint(particle.Position);
            var paint = painter.Fill(particle.Color * Tint);
            paint.BlendMode = Glows ? SKBlendMode.Plus : SKBlendMode.SrcOver;
            var (x, y, half) = (place.X - area.X, area.YMax - place.Y, particle.Size / 2);

            if (icon is null)
            {
                painter.Canvas.DrawImage(dot, new SKRect(x - half, y - half, x + half, y + half), new SKSamplingOptions(SKFilterMode.Linear), paint);
            }
            else
            {
                painter.Canvas.Save();
                painter.Canvas.RotateDegrees(-particle.Rotation, x, y);
                icon.Draw(painter.Canvas, new SKRect(x - half, y - half, x + half, y + half), paint);
                painter.Canvas.Restore();
            }
        }
    }

    /// <summary>A round spot that fades to its edge. It has no colours of its own, so the paint's colour shows.</summary>
    private static SKImage makeDot(int side)
    {
        using var surface = SKSurface.Create(new SKImageInfo(side, side, SKColorType.Alpha8, SKAlphaType.Premul));
        using var fade = SKShader.CreateRadialGradient(
            new SKPoint(side / 2f, side / 2f), side / 2f,
            [SKColors.Black, SKColors.Black.WithAlpha(110), SKColors.Black.WithAlpha(25), SKColors.Transparent], [0, 0.25f, 0.6f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fade };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    }
}
