/*
 * Draws a closed or an open chest in fixed coordinates on a square of side 1, which the
 * constructor centres in the picture. Paint is the way in: it builds a painter that holds the
 * canvas and the tones of the recipe's first colour, then works from back to front. Shadow, lid
 * and body come in both cases; the open chest gets light between lid and body and a shining rim,
 * the closed one a lock. Lid and body share the same steps for planks, bands and edge. The seed
 * plays no part.
 */
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>A chest of dark wood in metal of the picture's colour, closed or open with light in it.</summary>
internal sealed class ChestPainter
{
    /// <summary>
    /// The top of the body. Both lids reach down to 0.55, so the body, painted later, overlaps them
    /// by 0.02 and leaves no gap.
    /// </summary>
    private const float rim = 0.53f;
    private const int planks = 4;

    private static readonly Vector3 wood = new(0.27f, 0.17f, 0.13f);
    private static readonly Vector3 white = new(1, 0.95f, 0.8f);

    private readonly SKCanvas canvas;
    private readonly Tones tones;

    private ChestPainter(ArtStage stage)
    {
        canvas = stage.Canvas;
        tones = new Tones(stage.Recipe.First);
        // A picture 1.5 wide shifts by 0.25, a square one not at all. The shift stays on the
        // canvas until the caller restores it.
        canvas.Translate((stage.Width - 1) / 2, 0);
    }

    public static void Paint(ArtStage stage)
    {
        var painter = new ChestPainter(stage);
        painter.paintShadow();

        // Words are in lower case and split at spaces and hyphens, so "Open-gold" counts, but
        // "opened" does not.
        if (stage.Recipe.Words.Contains("open"))
        {
            painter.paintLid(new SKRect(0.1f, 0.1f, 0.9f, 0.55f), isOpen: true);
            // Both flares are centred on the rim and painted before the body, which hides their
            // lower part, so the light seems to rise from inside.
            painter.paintFlare(rim, painter.tones.Light, 0.5f, 1);
            painter.paintFlare(rim, white, 0.38f, 1);
            painter.paintBody();
            painter.paintShiningRim();
        }
        else
        {
            // Starts at 0.08 where the body starts at 0.1, so the closed lid juts out by 0.02 on
            // each side.
            painter.paintLid(new SKRect(0.08f, 0.2f, 0.92f, 0.55f), isOpen: false);
            painter.paintBody();
            painter.paintLock();
        }
    }

    private void paintShadow()
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.03f);
        using var paint = new SKPaint { MaskFilter = blur, Color = new SKColor(0xB0000000) };
        // Spans heights 0.88 to 0.97, so the bottom of the body at 0.92 stands within it.
        canvas.DrawOval(0.5f, 0.925f, 0.42f, 0.045f, paint);
    }

    private void paintFlare(float height, Vector3 light, float reach, float strength) =>
        Flare.Paint(canvas, new Vector2(0.5f, height), reach, light, strength);

    private void paintLid(SKRect place, bool isOpen)
    {
        var (left, top, right, bottom) = (place.Left, place.Top, place.Right, place.Bottom);
        // How far below the top the sides begin to curve: for the closed lid 0.35 * 0.62 = 0.217,
        // which is height 0.417.
        var round = place.Height * 0.62f;
        using var builder = new SKPathBuilder();
        builder.MoveTo(left, bottom);
        builder.LineTo(left + 0.01f, top + round);
        builder.CubicTo(left + 0.03f, top + round * 0.2f, left + 0.13f, top, left + 0.2f, top);
        builder.LineTo(right - 0.2f, top);
        builder.CubicTo(right - 0.13f, top, right - 0.03f, top + round * 0.2f, right - 0.01f, top + round);
        builder.LineTo(right, bottom);
        builder.Close();
        using var shape = builder.Detach();

        // One looks into an open lid, where little light falls.
        using var boards = isOpen ? Brush.Down(wood * 0.3f, wood * 0.9f, top, bottom) : Brush.Down(wood * 1.7f, wood * 0.8f, top, bottom);
        using var metal = Brush.Down(Tones.Lighten(tones.Light, new Vector3(0.15f)) * (isOpen ? 0.7f : 1), tones.Main * 0.6f, top, bottom);
        paintWood(shape, boards, place, metal);
        canvas.DrawRect(left, bottom - 0.045f, place.Width, 0.045f, metal);
        paintEdge(shape, metal);
    }

    private void paintBody()
    {
        var place = new SKRect(0.1f, rim, 0.9f, 0.92f);
        using var shape = Outline.Of(new(0.1f, rim), new(0.9f, rim), new(0.87f, 0.92f), new(0.13f, 0.92f));
        using var boards = Brush.Down(wood * 1.25f, wood * 0.5f, place.Top, place.Bottom);
        using var metal = Brush.Down(tones.Light, tones.Main * 0.55f, place.Top, place.Bottom);
        // The corner pieces reach down to 0.94 and out past the slanting sides; the clip below
        // trims them to the body.
        using var left = Outline.Of(new(0.1f, 0.74f), new(0.2f, 0.9f), new(0.1f, 0.94f));
        using var right = Outline.Of(new(0.9f, 0.74f), new(0.8f, 0.9f), new(0.9f, 0.94f));
        paintWood(shape, boards, place, metal);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.DrawRect(place.Left, place.Bottom - 0.05f, place.Width, 0.05f, metal);
        canvas.DrawRect(place.Left, place.Top, place.Width, 0.035f, metal);
        canvas.DrawPath(left, metal);
        canvas.DrawPath(right, metal);
        // The middle of each band: 0.2 + 0.11 / 2 = 0.255 and 0.69 + 0.055 = 0.745. Moving a band
        // in paintWood means moving its studs too.
        paintStuds(0.255f);
        paintStuds(0.745f);
        canvas.Restore();
        // After the restore, since the clip would cut off the outer half of the stroke.
        paintEdge(shape, metal);
    }

    /// <summary>Planks with two bands of metal across.</summary>
    private void paintWood(SKPath shape, SKPaint boards, SKRect place, SKPaint metal)
    {
        canvas.DrawPath(shape, boards);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);

        for (var i = 0; i < planks; i++)
        {
            paintPlank(i, SKRect.Create(place.Left, place.Top + place.Height / planks * i, place.Width, place.Height / planks));
        }

        // The bands cover 0.2 to 0.31 and 0.69 to 0.8, mirrored about the middle at 0.5.
        paintBand(0.2f, metal);
        paintBand(0.69f, metal);
        canvas.Restore();
    }

    private void paintPlank(int number, SKRect place)
    {
        // Gives the four planks alphas of 0, 37, 14 and 51, so that neighbours differ without any
        // random numbers.
        using var shade = new SKPaint { Color = new SKColor(0, 0, 0, (byte)(number * 37 % 60)) };
        using var gap = new SKPaint { Color = new SKColor(0x8C000000) };
        using var light = new SKPaint { Color = new SKColor(0x2EFFE2C0) };
        canvas.DrawRect(place, shade);
        canvas.DrawRect(place with { Bottom = place.Top + 0.006f }, gap);
        canvas.DrawRect(SKRect.Create(place.Left, place.Top + 0.006f, place.Width, 0.005f), light);

        for (var grain = 0; grain < 5; grain++)
        {
            // The remainder keeps the start within the plank: number 1, grain 3 gives 1.06, which
            // on a width of 0.8 wraps to 0.26. A line that starts near the right end runs over and
            // is clipped.
            var x = place.Left + (number * 0.37f + grain * 0.23f) % place.Width;
            canvas.DrawRect(x, place.Top + place.Height * (0.3f + 0.13f * grain), 0.09f, 0.003f, gap);
        }
    }

    private void paintBand(float x, SKPaint metal)
    {
        using var under = new SKPaint { IsAntialias = true, Color = Tones.Color(tones.Deep * 0.4f, 0.8f) };
        using var light = new SKPaint { IsAntialias = true, Color = new SKColor(0x70FFFFFF) };
        using var shade = new SKPaint { IsAntialias = true, Color = new SKColor(0x50000000) };
        // Starts 0.008 before the band and ends 0.008 after it, leaving a dark line on both sides.
        // All four strips run over the full height and rely on the clip of paintWood.
        canvas.DrawRect(x - 0.008f, 0, 0.126f, 1, under);
        canvas.DrawRect(x, 0, 0.11f, 1, metal);
        canvas.DrawRect(x, 0, 0.012f, 1, light);
        canvas.DrawRect(x + 0.085f, 0, 0.025f, 1, shade);
    }

    private void paintStuds(float x)
    {
        using var stud = new SKPaint { IsAntialias = true, Color = Tones.Color(Tones.Lighten(tones.Light, new Vector3(0.5f))) };
        using var shade = new SKPaint { IsAntialias = true, Color = Tones.Color(tones.Deep, 0.6f) };

        for (var i = 0; i < 3; i++)
        {
            // Lies 0.006 lower and is slightly larger than the stud, so it shows mostly below.
            canvas.DrawCircle(x, 0.606f + i * 0.1f, 0.018f, shade);
            canvas.DrawCircle(x, 0.6f + i * 0.1f, 0.015f, stud);
        }
    }

    private void paintEdge(SKPath shape, SKPaint metal)
    {
        // A copy, because the caller's paint must remain a fill; the gradient is kept.
        using var edge = metal.Clone();
        edge.IsStroke = true;
        edge.StrokeWidth = 0.021f;
        edge.StrokeJoin = SKStrokeJoin.Round;
        canvas.DrawPath(shape, edge);
    }

    private void paintShiningRim()
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xFFFFF4D6) };
        canvas.DrawRoundRect(0.105f, rim - 0.015f, 0.79f, 0.022f, 0.01f, 0.01f, paint);
        // Painted after the body, unlike the first two flares, so this light also falls on its
        // front.
        paintFlare(rim, tones.Light, 0.46f, 0.55f);
    }

    private void paintLock()
    {
        const float y = 0.55f;
        // Runs from 0.47 to 0.68, across the joint of lid and body, so it has to be painted after
        // both.
        using var plate = Outline.Of(new(0.42f, y - 0.08f), new(0.58f, y - 0.08f), new(0.6f, y + 0.04f), new(0.5f, y + 0.13f), new(0.4f, y + 0.04f));
        using var metal = Brush.Down(Tones.Lighten(tones.Light, new Vector3(0.35f)), tones.Main * 0.7f, y - 0.08f, y + 0.13f);
        using var edge = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = 0.014f,
            StrokeJoin = SKStrokeJoin.Round,
            Color = Tones.Color(tones.Deep * 0.5f),
        };
        using var stone = Outline.Of(new(0.5f, y - 0.05f), new(0.545f, y), new(0.5f, y + 0.065f), new(0.455f, y));
        // The stone without its left corner, which is its right half; painted over the light stone
        // it makes a facet.
        using var shadedHalf = Outline.Of(new(0.5f, y - 0.05f), new(0.545f, y), new(0.5f, y + 0.065f));
        using var light = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF8FD0FF) };
        using var dark = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF2C5F94) };
        paintFlare(y, tones.Light, 0.2f, 0.5f);
        // The plate then covers the inner half of this stroke, and 0.007 remains visible around
        // it.
        canvas.DrawPath(plate, edge);
        canvas.DrawPath(plate, metal);
        canvas.DrawPath(stone, light);
        canvas.DrawPath(shadedHalf, dark);
    }
}
