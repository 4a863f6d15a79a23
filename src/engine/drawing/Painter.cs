using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Draws the pieces of one picture. It keeps the place and the opacity of the piece that is being drawn and lends out
/// paints, so that drawing a frame makes no garbage.
/// </summary>
public sealed class Painter : IDisposable
{
    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPathBuilder wedge = new();
    private readonly Recent<float, SKMaskFilter> blurs = new();
    private readonly Recent<(Color Top, Color Bottom, float Height), SKShader> fades = new();
    private readonly Recent<GradientShape, SKShader> gradients = new();

    /// <summary>Where to draw. Its matrix is that of the piece.</summary>
    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>Of the groups above the piece.</summary>
    public float Opacity { get; internal set; } = 1;

    /// <summary>How many pixels one unit of the piece's space covers, in the direction in which it covers most.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>Whether parts of the piece are farther away than others, and smaller for it.</summary>
    public bool Leans { get; private set; }

    /// <summary>From the piece's own space to the pixels of the canvas without a matrix, for pieces that are not flat.</summary>
    internal Matrix4 ToPixels { get; private set; }

    /// <summary>Whether texts must not get too small to read: on the screen, and in stills as far as there is room.</summary>
    public bool KeepsReadable { get; internal set; }

    /// <summary>Whether what is drawn is part of a still.</summary>
    internal bool IsInStill { get; set; }

    /// <summary>Whether panels throw soft shadows, which are the dearest thing on most screens.</summary>
    public bool HasShadows { get; internal set; } = true;

    /// <summary>What the colours of the present piece go through: its effect and the shade of its still.</summary>
    internal SKColorFilter? Filter { get; set; }

    /// <summary>A paint to fill with, reset for each call: smooth edges, this colour faded by the groups above.</summary>
    public SKPaint Fill(Color color)
    {
        fill.Reset();
        fill.IsAntialias = true;
        fill.ColorF = new SKColorF(color.R, color.G, color.B, color.A * Opacity);
        fill.ColorFilter = Filter;
        return fill;
    }

    /// <summary>A paint for a picture, whose colours are multiplied with the tint.</summary>
    public SKPaint Picture(Color tint)
    {
        var paint = Fill(tint);

        if (tint with { A = 1 } != Color.White)
        {
            using var multiply = SKColorFilter.CreateBlendMode((SKColor)(tint with { A = 1 }).ToSkia(), SKBlendMode.Modulate);
            using var both = Filter is null ? null : SKColorFilter.CreateCompose(Filter, multiply);
            paint.ColorFilter = both ?? multiply;
        }

        return paint;
    }

    /// <summary>The same from one colour at the top to another this far down.</summary>
    public SKPaint FillDown(Color top, Color bottom, float height)
    {
        if (top == bottom)
        {
            return Fill(top);
        }

        var paint = Fill(Color.White);
        paint.Shader = fades.Get(
            (top, bottom, height), static fade => GradientShape.Stretch([fade.Top.ToSkia(), fade.Bottom.ToSkia()], new Vector2(1, fade.Height), lies: false));
        return paint;
    }

    /// <summary>The same for drawing an outline of this width.</summary>
    public SKPaint Stroke(Color color, float width)
    {
        var paint = Fill(color);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        return paint;
    }

    public void Dispose()
    {
        fill.Dispose();
        wedge.Dispose();
        blurs.Dispose();
        fades.Dispose();
        gradients.Dispose();
    }

    /// <summary>The same for a soft shadow.</summary>
    internal SKPaint Shadow(Color color, float blur)
    {
        var paint = Fill(color);
        paint.MaskFilter = blurs.Get(blur, static blur => SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2));
        return paint;
    }

    /// <summary>The same for what runs through several colours.</summary>
    internal SKPaint Fill(in GradientShape gradient)
    {
        var paint = Fill(gradient.Tint);
        paint.Shader = gradients.Get(gradient, static gradient => gradient.MakeShader());
        return paint;
    }

    /// <summary>Trees that wait until the rest of their canvas is drawn, with their places and opacities.</summary>
    internal List<(Transform Node, Matrix4 ParentToPixels, float Opacity)> OnTop { get; } = [];

    /// <summary>Whether one of them is being drawn.</summary>
    internal bool IsOnTop { get; set; }

    /// <summary>Whether a piece showed something in place of what is still to come, and will be drawn again then.</summary>
    internal bool IsWaiting { get; set; }

    /// <summary>What these pieces wait for.</summary>
    internal List<KeptPicture> Awaited { get; } = [];

    /// <summary>Whether it had nothing like it to show.</summary>
    internal bool HasGaps { get; set; }

    /// <summary>Whether what is drawn lies out of sight as yet.</summary>
    internal bool IsAhead { get; set; }

    internal void Begin(SKCanvas canvas)
    {
        IsWaiting = HasGaps = IsAhead = false;
        Awaited.Clear();
        Canvas = canvas;
        Opacity = 1;
        Filter = null;
        IsOnTop = false;
        OnTop.Clear();
    }

    /// <summary>Moves on to a piece: from now on the upper left corner of its area is the origin and y runs downwards.</summary>
    /// <returns>False if the area is out of sight.</returns>
    internal bool Place(in Matrix4 toPixels, in Rect area, float bleed = 0)
    {
        if (!PiecePlace.TryFind(toPixels, area, out var place))
        {
            return false;
        }

        var matrix = place.Matrix;
        Canvas.SetMatrix(in matrix);
        PixelsPerUnit = place.PixelsPerUnit;
        Leans = matrix.Persp0 != 0 || matrix.Persp1 != 0;
        return !Canvas.QuickReject(new SKRect(-bleed, -bleed, area.Width + bleed, area.Height + bleed));
    }

    /// <summary>How large the picture of a piece is in pixels, when one unit has that many.</summary>
    internal static SKSizeI SizeOf(SKRect bounds, float across, float down)
    {
        return new SKSizeI(lengthOf(bounds.Width * across), lengthOf(bounds.Height * down));

        // What is whole but for the last digit is not rounded up.
        static int lengthOf(float pixels) => Math.Max(1, (int)MathF.Ceiling(pixels - 0.01f));
    }

    /// <summary>
    /// Shows a picture of a piece in place of the piece. One of the right size is copied pixel by pixel, or its letters would lose their
    /// edges.
    /// </summary>
    internal void Show(Visual piece, SKImage picture, SKRect bounds, SKPaint paint)
    {
        var place = Canvas.TotalMatrix;

        if (place is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 } && SizeOf(bounds, place.ScaleX, place.ScaleY) == picture.Info.Size)
        {
            var corner = place.MapPoint(bounds.Left, bounds.Top);
            Canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X), MathF.Round(corner.Y)));
            Canvas.DrawImage(picture, 0, 0, default(SKSamplingOptions), paint);
            Canvas.SetMatrix(place);
            return;
        }

        Draw(piece, picture, bounds, SamplingOf(picture, bounds.Width), paint);
    }

    /// <summary>Draws a picture into an area of the piece.</summary>
    internal void Draw(Visual piece, SKImage picture, SKRect bounds, SKSamplingOptions sampling, SKPaint paint)
    {
        if (IsInStill || Canvas.TotalMatrix is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 })
        {
            Canvas.DrawImage(picture, bounds, sampling, paint);
        }
        else
        {
            piece.AskewPicture.Draw(Canvas, picture, bounds, sampling, paint);
        }
    }

    /// <summary>How to draw a picture that is to be so wide in units. Reading it in several sizes costs many times as much, so it has to be worth it.</summary>
    internal SKSamplingOptions SamplingOf(SKImage picture, float width) =>
        new(SKFilterMode.Linear, PixelsPerUnit * width < picture.Width * 0.7f ? SKMipmapMode.Linear : SKMipmapMode.None);

    /// <summary>Draws a piece into a picture of its own, for an effect that reads from it.</summary>
    internal SKPicture Record(SKRect bounds, Visual visual, Vector2 size)
    {
        var (outer, opacity, filter) = (Canvas, Opacity, Filter);
        using var recorder = new SKPictureRecorder();
        (Canvas, Opacity, Filter) = (recorder.BeginRecording(bounds), 1, null);
        ToPixels = Matrix4.Translate(new Vector3(-visual.Area.X, visual.Area.YMax, 0)) * Matrix4.Scale(new Vector3(1, -1, 1));

        try
        {
            visual.Paint(this, size);
            return recorder.EndRecording();
        }
        finally
        {
            (Canvas, Opacity, Filter) = (outer, opacity, filter);
        }
    }

    /// <summary>An effect below the present filter; null if there is only the effect.</summary>
    internal SKColorFilter? Compose(SKColorFilter effect) => Filter is null ? null : SKColorFilter.CreateCompose(Filter, effect);

    /// <summary>Draws a piece whose colours go through an effect.</summary>
    internal void Paint(Visual visual, Vector2 size, SKColorFilter effect)
    {
        var outer = Filter;
        using var both = Compose(effect);
        Filter = both ?? effect;
        visual.Paint(this, size);
        Filter = outer;
    }

    internal void Paint(Visual visual, in Matrix4 toPixels)
    {
        var area = visual.Area;

        if (visual.Fill <= 0 || (!Place(toPixels, area, visual.Bleed) && visual.IsFlat))
        {
            return;
        }

        ToPixels = toPixels;
        var size = new Vector2(area.Width, area.Height);

        if (visual.Fill < 1)
        {
            Canvas.Save();
            clipToFill(visual, size);
            paint(visual, size);
            Canvas.Restore();
        }
        else
        {
            paint(visual, size);
        }
    }

    /// <summary>One that fails is left out: the player still sees the others.</summary>
    private void paint(Visual visual, Vector2 size)
    {
        var (clean, filter) = (Canvas.SaveCount, Filter);

        try
        {
            if (visual.Material is { } material)
            {
                material.Paint(this, visual, size);
            }
            else
            {
                visual.Paint(this, size);
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure, visual);
            Canvas.RestoreToCount(clean);
            Filter = filter;
        }
    }

    private void clipToFill(Visual visual, Vector2 size)
    {
        var bleed = visual.Bleed;

        if (visual.FillWay == FillWay.Right)
        {
            clipTo(new SKRect(-bleed, -bleed, size.X * visual.Fill, size.Y + bleed), visual.Corner);
            return;
        }

        var reach = size.Length() + bleed;
        var (x, y) = (size.X / 2, size.Y / 2);
        wedge.MoveTo(x, y);
        wedge.ArcTo(new SKRect(x - reach, y - reach, x + reach, y + reach), startAngle: -90, sweepAngle: 360 * visual.Fill, forceMoveTo: false);
        wedge.Close();
        using var path = wedge.Detach();
        Canvas.ClipPath(path, antialias: true);
    }

    /// <summary>What is round ends round, however much of it shows.</summary>
    private void clipTo(SKRect part, float corner)
    {
        if (corner == 0)
        {
            Canvas.ClipRect(part, antialias: true);
            return;
        }

        using var round = new SKRoundRect(part, corner);
        Canvas.ClipRoundRect(round, antialias: true);
    }
}
