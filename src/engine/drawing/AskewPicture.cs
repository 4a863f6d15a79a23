using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// A picture that lies turned or leaning on the screen, kept pixel by pixel as it shows there while it rests: without a graphics card,
/// drawing it askew takes fifty times as long as copying it. Until a worker has drawn it, and while it moves, it is drawn anew.
/// </summary>
internal sealed class AskewPicture(Engine game) : IDisposable
{
    private readonly LatePicture<State> kept = new(game);
    private State last;

    public void Draw(SKCanvas canvas, SKImage picture, SKRect bounds, SKSamplingOptions sampling, SKPaint paint)
    {
        var place = canvas.TotalMatrix;
        var state = new State(picture, bounds, place, areaOf(place.MapRect(bounds), canvas.DeviceClipBounds));

        if (kept.Pixels is { } pixels && kept.State == state)
        {
            canvas.ResetMatrix();
            canvas.DrawImage(pixels, state.Area.Left, state.Area.Top, default(SKSamplingOptions), paint);
            canvas.SetMatrix(place);
            return;
        }

        canvas.DrawImage(picture, bounds, sampling, paint);

        if (state == last && kept.Asked != state && !state.Area.IsEmpty)
        {
            // It lasts for as long as the worker needs it, whatever becomes of the picture.
            var toBounds = SKMatrix.CreateScale(bounds.Width / picture.Width, bounds.Height / picture.Height)
                .PostConcat(SKMatrix.CreateTranslation(bounds.Left, bounds.Top));
            var source = picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, sampling, toBounds);
            kept.Ask(state, () => draw(source, state));
        }

        last = state;
    }

    public void Dispose() => kept.Dispose();

    private static SKRectI areaOf(SKRect covered, SKRectI seen)
    {
        var area = SKRectI.Ceiling(covered, outwards: true);
        return area.IntersectsWith(seen) ? SKRectI.Intersect(area, seen) : default;
    }

    private static SKImage draw(SKShader source, in State state)
    {
        using var surface = SKSurface.Create(new SKImageInfo(state.Area.Width, state.Area.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var paint = new SKPaint { Shader = source, IsAntialias = true };
        surface.Canvas.SetMatrix(state.Place.PostConcat(SKMatrix.CreateTranslation(-state.Area.Left, -state.Area.Top)));
        surface.Canvas.DrawRect(state.Bounds, paint);
        source.Dispose();
        return surface.Snapshot();
    }

    /// <summary>All that shows follows from this.</summary>
    private readonly record struct State(SKImage Picture, SKRect Bounds, SKMatrix Place, SKRectI Area);
}
