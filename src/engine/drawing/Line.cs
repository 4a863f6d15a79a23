using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>What a line ends with.</summary>
public enum LineEnd
{
    Round,
    Arrow,
}

/// <summary>A line through points of the object's own space, with smooth corners; from one colour and width to another.</summary>
public sealed class Line : Visual
{
    private readonly SKPathBuilder path = new();
    private Vector2[] points = [];
    private float width = 8;
    private Color? endColor;
    private LineEnd end;

    /// <summary>At least two show a line.</summary>
    public ReadOnlySpan<Vector2> Points => points;

    [Authored]
    public float Width
    {
        get => width;
        set => Change(ref width, value);
    }

    /// <summary>The colour at the last point; null for the tint all along.</summary>
    [Authored]
    public Color? EndColor
    {
        get => endColor;
        set => Change(ref endColor, value);
    }

    [Authored]
    public LineEnd End
    {
        get => end;
        set => Change(ref end, value);
    }

    public override Rect Area
    {
        get
        {
            if (points.Length == 0)
            {
                return default;
            }

            var (min, max) = (points[0], points[0]);

            foreach (var point in points)
            {
                min = Vector2.Min(min, point);
                max = Vector2.Max(max, point);
            }

            return Rect.FromMinMax(min, max);
        }
    }

    public override float Bleed => width * 3;

    public void SetPoints(ReadOnlySpan<Vector2> along)
    {
        if (!points.AsSpan().SequenceEqual(along))
        {
            points = along.ToArray();
            Changed();
        }
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (points.Length < 2)
        {
            return;
        }

        var area = Area;
        var first = place(points[0], area);
        var last = place(points[^1], area);
        var direction = Vector2.Normalize(last - place(points[^2], area));

        if (float.IsNaN(direction.X))
        {
            return;
        }

        var stop = end == LineEnd.Arrow ? last - (direction * width * 2) : last;
        path.Reset();
        path.MoveTo(first.X, first.Y);

        for (var i = 1; i < points.Length - 1; i++)
        {
            path.LineTo(place(points[i], area).X, place(points[i], area).Y);
        }

        path.LineTo(stop.X, stop.Y);
        using var stroke = path.Snapshot();
        using var gradient = SKShader.CreateLinearGradient(
            new SKPoint(first.X, first.Y), new SKPoint(last.X, last.Y), [Tint.ToSkia(), (endColor ?? Tint).ToSkia()], colorspace: null, colorPos: null, SKShaderTileMode.Clamp);
        var paint = painter.Stroke(Color.White, width);
        paint.StrokeCap = end == LineEnd.Round ? SKStrokeCap.Round : SKStrokeCap.Butt;
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.Shader = gradient;
        painter.Canvas.DrawPath(stroke, paint);

        if (end == LineEnd.Arrow)
        {
            drawHead(painter, last, direction, paint);
        }
    }

    private static Vector2 place(Vector2 point, in Rect area) => new(point.X - area.X, area.YMax - point.Y);

    private void drawHead(Painter painter, Vector2 tip, Vector2 direction, SKPaint paint)
    {
        var side = new Vector2(-direction.Y, direction.X) * width * 1.5f;
        var back = tip - (direction * width * 2.5f);
        path.Reset();
        path.MoveTo(tip.X, tip.Y);
        path.LineTo(back.X + side.X, back.Y + side.Y);
        path.LineTo(back.X - side.X, back.Y - side.Y);
        path.Close();
        using var head = path.Snapshot();
        paint.Style = SKPaintStyle.Fill;
        painter.Canvas.DrawPath(head, paint);
    }
}
