using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// What an effect makes of a piece, kept as a picture while neither of them changes: without a graphics card effects take most
/// of a frame. Until a worker has drawn the picture, and while the piece changes, the effect itself is drawn.
/// </summary>
internal sealed class EffectPicture(Visual piece) : IDisposable
{
    private const float tolerance = 0.01f;

    private SKImage? pixels;
    private State drawn;
    private State asked;
    private State last;
    private bool isSteady;
    private bool isDisposed;

    /// <returns>False if there is no picture of the piece as it is.</returns>
    public bool TryShow(Painter painter, SKRect bounds)
    {
        var state = new State(piece.Looks, bounds, painter.HasShadows, painter.PixelsPerUnit);
        isSteady = state.IsLike(last) && state.HasSizeOf(last);
        last = state;

        // While it grows or shrinks, the old size does.
        if (pixels is null || !drawn.IsLike(state) || (isSteady && !drawn.HasSizeOf(state)))
        {
            return false;
        }

        painter.Show(pixels, bounds, painter.Fill(Color.White));
        return true;
    }

    /// <summary>Has what the effect draws kept, unless it is to be seen only once.</summary>
    /// <param name="effect">Disposed by this call or later.</param>
    public void Keep(SKShader effect)
    {
        if (!isSteady || asked == last)
        {
            effect.Dispose();
            return;
        }

        var wanted = asked = last;
        var game = piece.Object.Game;

        if (game.Drawing.DrawsStillsAtOnce)
        {
            take(draw(effect, wanted), wanted);
            return;
        }

        Background.Run(() =>
        {
            var picture = draw(effect, wanted);
            game.Context.Post(_ => take(picture, wanted), null);
        });
    }

    public void Dispose()
    {
        isDisposed = true;
        pixels?.Dispose();
    }

    private static SKImage draw(SKShader effect, in State state)
    {
        var size = Painter.SizeOf(state.Bounds, state.Scale, state.Scale);
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var paint = new SKPaint { Shader = effect };
        surface.Canvas.Scale(state.Scale);
        surface.Canvas.Translate(-state.Bounds.Left, -state.Bounds.Top);
        surface.Canvas.DrawRect(state.Bounds, paint);
        effect.Dispose();
        return surface.Snapshot();
    }

    private void take(SKImage picture, in State state)
    {
        // Workers don't finish in the order in which they began.
        if (isDisposed || state != asked)
        {
            picture.Dispose();
            return;
        }

        pixels?.Dispose();
        (pixels, drawn) = (picture, state);
    }

    /// <summary>All that the picture follows from.</summary>
    private readonly record struct State(int Looks, SKRect Bounds, bool HasShadows, float Scale)
    {
        public bool IsLike(in State other) => Looks == other.Looks && Bounds == other.Bounds && HasShadows == other.HasShadows;

        public bool HasSizeOf(in State other) => MathF.Abs(Scale - other.Scale) <= other.Scale * tolerance;
    }
}
