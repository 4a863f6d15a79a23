using SkiaSharp;

namespace vantrel.tools.pointers;

/// <summary>Paints the hands that the mouse's pointer can be. Their index fingers all point at the same pixel, 12 from the left and 3 from the top.</summary>
internal static class PointerPainter
{
    private const int side = 32;

    /// <summary>Hands are drawn in a square of this size, from its upper left corner.</summary>
    private const float design = 24;

    private static readonly SKColor rim = new(0xFF14161F);
    private static readonly SKColor light = new(0xFFFFF3DC);
    private static readonly SKColor gold = new(0xFFF0C264);

    public static void Paint(string folder)
    {
        Directory.CreateDirectory(folder);
        save("use", light, index: 3.4f, others: 10.4f);
        save("press", gold, index: 3.9f, others: 10.4f);
        save("drag", gold, index: 9.6f, others: 10);

        void save(string name, SKColor color, float index, float others)
        {
            using var surface = SKSurface.Create(new SKImageInfo(side, side));
            surface.Canvas.Scale(side / design);
            paint(surface.Canvas, rim, index, others, extra: 1.3f);
            paint(surface.Canvas, color, index, others, extra: 0);
            paintGaps(surface.Canvas, others);
            using var picture = surface.Snapshot();
            using var stream = File.Create(Path.Combine(folder, name + ".png"));
            picture.Encode(SKEncodedImageFormat.Png, 100).SaveTo(stream);
        }
    }

    /// <param name="canvas">In units of the design.</param>
    /// <param name="color">Of the whole hand.</param>
    /// <param name="index">Where the index finger ends.</param>
    /// <param name="others">Where the middle finger ends; the next ones are shorter.</param>
    /// <param name="extra">How much larger it is on all sides.</param>
    private static void paint(SKCanvas canvas, SKColor color, float index, float others, float extra)
    {
        using var paint = new SKPaint
        {
            Color = color, IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeWidth = 3.2f + 2 * extra,
        };

        canvas.DrawLine(9, index, 9, 15, paint);
        canvas.DrawLine(12.3f, others, 12.3f, 15, paint);
        canvas.DrawLine(15.4f, others + 0.6f, 15.4f, 15, paint);
        canvas.DrawLine(18.3f, others + 1.8f, 18.3f, 16, paint);
        canvas.DrawLine(5, 13.4f, 9, 18, paint);
        canvas.DrawRoundRect(SKRect.Inflate(new SKRect(7.6f, 12.5f, 19.9f, 21.8f), extra, extra), 4 + extra, 4 + extra, paint);
    }

    private static void paintGaps(SKCanvas canvas, float others)
    {
        using var paint = new SKPaint { Color = rim, IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeWidth = 0.8f };

        for (var i = 0; i < 3; i++)
        {
            var x = 10.7f + 3.1f * i;
            canvas.DrawLine(x, others + 0.8f * i, x, 14.6f, paint);
        }
    }
}
