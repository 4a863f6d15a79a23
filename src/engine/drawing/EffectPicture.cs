using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// What an effect makes of a piece, kept as a picture while neither of them changes: without a graphics card effects take most
/// of a frame. Until a worker has drawn the picture, and while the piece changes, the effect itself is drawn.
/// </summary>
internal sealed class EffectPicture(Visual piece) : IDisposable
{
    private const float tolerance = 0.01f;

    private readonly LatePicture<State> kept = new(piece.Object.Game);
    private State last;
    private bool isSteady;

    /// <summary>Whether the picture is there or on its way.</summary>
    private bool isAsked => kept.Asked.IsLike(last) && kept.Asked.HasSizeOf(last);

    /// <returns>False if there is no picture of the piece as it is.</returns>
    public bool TryShow(Painter painter, SKRect bounds)
    {
        var state = new State(piece.Looks, bounds, painter.HasShadows, painter.PixelsPerUnit);
        isSteady = state.IsLike(last) && state.HasSizeOf(last);
        last = state;

        // While it grows or shrinks, and until the right size is there, the old one does.
        if (kept.Pixels is null || !kept.State.IsLike(state) || (isSteady && !kept.State.HasSizeOf(state) && !isAsked))
        {
            return false;
        }

        painter.Show(piece, kept.Pixels, bounds, painter.Fill(Color.White));
        return true;
    }

    /// <summary>Has what the effect draws kept, unless it is to be seen only once.</summary>
    /// <param name="effect">Disposed by this call or later.</param>
    public void Keep(SKShader effect)
    {
        if (!isSteady || isAsked)
        {
            effect.Dispose();
            return;
        }

        var wanted = last;
        kept.Ask(wanted, () => draw(effect, wanted));
    }

    public void Dispose() => kept.Dispose();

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

    /// <summary>All that the picture follows from.</summary>
    private readonly record struct State(int Looks, SKRect Bounds, bool HasShadows, float Scale)
    {
        public bool IsLike(in State other) => Looks == other.Looks && Bounds == other.Bounds && HasShadows == other.HasShadows;

        public bool HasSizeOf(in State other) => MathF.Abs(Scale - other.Scale) <= other.Scale * tolerance;
    }
}
