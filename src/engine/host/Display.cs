using SkiaSharp;

namespace vrk.engine.host;

/// <summary>Brings the game's pictures onto the screen, when they differ from the last.</summary>
public sealed class Display
{
    private readonly Engine game;
    private readonly IScreen screen;
    private Vector2 size;
    private double lastShown = double.NegativeInfinity;

    internal Display(Engine game)
    {
        this.game = game;
        screen = game.Host.Screen;
        Fit();
    }

    /// <summary>
    /// Between two pictures, in seconds. Slightly ahead of the screen, so that the screen itself sets the pace whenever something is drawn.
    /// </summary>
    internal double ShortestPause => 1 / (screen.RefreshRate * 1.02);

    /// <summary>Draws the game as it is now and shows it.</summary>
    /// <returns>A copy of the picture, which the caller disposes.</returns>
    public SKImage TakePicture()
    {
        if (screen.Begin() is { } canvas)
        {
            paint(canvas);
            var copy = screen.Copy();
            screen.Present();
            return copy;
        }

        using var unseen = SKSurface.Create(new SKImageInfo((int)screen.Size.X, (int)screen.Size.Y));
        paint(unseen.Canvas);
        return unseen.Snapshot();
    }

    /// <summary>Takes a new size of the screen over, before anything in the frame uses it.</summary>
    internal void Fit()
    {
        if (size != screen.Size)
        {
            size = screen.Size;
            game.Drawing.SetScreenSize(size);
        }
    }

    internal void Show()
    {
        // Whoever is in haste gets at least as much time as the pictures.
        var isReady = game.Clock.HastyUsers == 0 || game.Host.RealTime >= lastShown + ShortestPause;

        if (isReady && (game.Drawing.HasChanged || screen.IsStale) && screen.Begin() is { } canvas)
        {
            paint(canvas);
            screen.Present();
            lastShown = game.Host.RealTime;
        }
    }

    /// <summary>A picture that fails half-way is shown as it is: the player still sees most of the game.</summary>
    private void paint(SKCanvas canvas)
    {
        var clean = canvas.Save();

        try
        {
            game.Drawing.Paint(canvas);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }

        canvas.RestoreToCount(clean);
    }
}
