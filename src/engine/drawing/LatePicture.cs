using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>A picture that a worker thread draws of something as it is when that is asked for. It stays until the next one is there.</summary>
/// <typeparam name="TState">All that the picture follows from.</typeparam>
internal sealed class LatePicture<TState>(Engine game) : IDisposable
    where TState : struct, IEquatable<TState>
{
    private bool isDisposed;

    /// <summary>Null until the first one is there.</summary>
    public SKImage? Pixels { get; private set; }

    /// <summary>What it shows.</summary>
    public TState State { get; private set; }

    /// <summary>What the next one shows, or the last one if none is on its way.</summary>
    public TState Asked { get; private set; }

    public void Ask(TState state, Func<SKImage> draw)
    {
        Asked = state;

        if (game.Drawing.DrawsStillsAtOnce)
        {
            take(draw(), state);
            return;
        }

        Background.Run(() =>
        {
            var picture = draw();
            game.Context.Post(_ => take(picture, state), null);
        });
    }

    public void Dispose()
    {
        isDisposed = true;
        Pixels?.Dispose();
    }

    private void take(SKImage picture, in TState state)
    {
        // Workers don't finish in the order in which they began.
        if (isDisposed || !Asked.Equals(state))
        {
            picture.Dispose();
            return;
        }

        Pixels?.Dispose();
        (Pixels, State) = (picture, state);
    }
}
