using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Shows out of focus what lies behind its canvas, as that was when the piece was switched on. The picture is made once, on a worker
/// thread; until then all stays sharp.
/// </summary>
public sealed class Backdrop : Visual
{
    /// <summary>What is out of focus needs few pixels.</summary>
    private const float height = 360;
    private const float blur = 2.2f;

    private SKImage? pixels;
    private Vector2 askedSize;

    /// <summary>Rises with each picture that is asked for, and when the one that is on its way isn't wanted any more.</summary>
    private int order;
    private FadeIn fade = new();

    /// <summary>Whether it still lacks a picture that fits the screen.</summary>
    internal bool Wants(Vector2 screenSize) => askedSize != screenSize;

    /// <param name="behind">All that is drawn before its canvas. Disposed by this call or later.</param>
    /// <param name="screenSize">How large that is.</param>
    internal void Take(SKPicture behind, Vector2 screenSize)
    {
        askedSize = screenSize;
        var game = Object.Game;
        var own = ++order;

        if (game.Drawing.DrawsStillsAtOnce)
        {
            show(soften(behind, screenSize), own);
            return;
        }

        Background.Run(() =>
        {
            var picture = soften(behind, screenSize);
            game.Context.Post(_ => show(picture, own), null);
        });
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        var now = Object.Game.Clock.Unscaled;

        if (pixels is null)
        {
            fade.Wait(now);
            painter.IsWaiting = true;
            return;
        }

        var part = fade.PartAt(now);
        painter.Canvas.DrawImage(
            pixels, new SKRect(0, 0, size.X, size.Y), new SKSamplingOptions(SKFilterMode.Linear), painter.Picture(ShownTint with { A = ShownTint.A * part }));

        if (part < 1)
        {
            Changed();
        }
    }

    internal override void Switched(bool on)
    {
        base.Switched(on);

        if (on)
        {
            Object.Game.Drawing.Backdrops.Add(this);
        }
        else
        {
            Object.Game.Drawing.Backdrops.Remove(this);
            pixels?.Dispose();
            (pixels, askedSize, fade) = (null, default, new FadeIn());
            order++;
        }
    }

    private static SKImage soften(SKPicture behind, Vector2 screenSize)
    {
        var scale = height / screenSize.Y;
        using var surface = SKSurface.Create(
            new SKImageInfo((int)MathF.Ceiling(screenSize.X * scale), (int)height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(behind);
        behind.Dispose();
        using var sharp = surface.Snapshot();
        using var filter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter, BlendMode = SKBlendMode.Src };
        surface.Canvas.ResetMatrix();
        surface.Canvas.DrawImage(sharp, 0, 0, default(SKSamplingOptions), paint);
        return surface.Snapshot();
    }

    private void show(SKImage picture, int own)
    {
        if (own != order)
        {
            picture.Dispose();
            return;
        }

        pixels?.Dispose();
        pixels = picture;
        Changed();
    }
}
