using SkiaSharp;

namespace vrk.engine.art;

/// <param name="Shade">0 is the icon's colour, 1 white, -1 black.</param>
/// <param name="Own">A colour that the layer keeps, whatever that of the icon is; null for the icon's.</param>
internal readonly record struct IconLayer(SKPath Path, float Shade = 0, SKColor? Own = null)
{
    /// <summary>A filled shape; where two parts of it overlap, it is open.</summary>
    public static IconLayer Fill(string path, float shade = 0)
    {
        var shape = SKPath.ParseSvgPathData(path)!;
        shape.FillType = SKPathFillType.EvenOdd;

        return new IconLayer(shape, shade);
    }

    /// <summary>Lines with round ends.</summary>
    public static IconLayer Lines(string path, float width = 2.6f, float shade = 0)
    {
        using var line = SKPath.ParseSvgPathData(path)!;
        using var pen = new SKPaint
        {
            IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };

        return new IconLayer(pen.GetFillPath(line)!, shade);
    }
}
