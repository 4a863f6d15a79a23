/*
 * Draws a line through given points, either as one stroke or, for an arrow, as a closed outline
 * that is filled. Points are kept in the object's space, y upwards. Their bounding box is the
 * piece's area, and painting measures each point from its top left corner, y downwards. The rim is
 * drawn first, the line over it, and an arrow's waves last. All shapes are built in one shared
 * path builder, so each begins by resetting it and takes its path before the next.
 */
using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>What a line ends with.</summary>
public enum LineEnd
{
    /// <summary>
    /// One stroke of the same width all along, whose cap reaches half a width past the last point.
    /// StartWidth and Waves have no part in it.
    /// </summary>
    Round,
    /// <summary>
    /// The tip lies on the last point itself.
    /// </summary>
    Arrow,
}

/// <summary>A line through points of the object's own space, with smooth corners; from one colour and width to another.</summary>
public sealed class Line : Visual
{
    /// <summary>From one wave to the next, and how deep each is, as parts of the width.</summary>
    private const float waveStep = 2.6f;
    private const float waveDepth = 0.35f;

    private readonly SKPathBuilder path = new();
    private Vector2[] points = [];
    private float width = 8;
    private float? startWidth;
    private Color? endColor;
    private Color edge;
    private float edgeWidth;
    private Color waves;
    private LineEnd end;

    /// <summary>At least two show a line.</summary>
    public ReadOnlySpan<Vector2> Points => points;

    [Authored]
    public float Width
    {
        get => width;
        set => Change(ref width, value);
    }

    /// <summary>The width at the first point, if the line ends with an arrow; null for the same all along.</summary>
    [Authored]
    public float? StartWidth
    {
        get => startWidth;
        set => Change(ref startWidth, value);
    }

    /// <summary>The colour at the last point; null for the tint all along.</summary>
    [Authored]
    public Color? EndColor
    {
        get => endColor;
        set => Change(ref endColor, value);
    }

    /// <summary>The colour of the rim around it.</summary>
    [Authored]
    public Color Edge
    {
        get => edge;
        set => Change(ref edge, value);
    }

    [Authored]
    public float EdgeWidth
    {
        get => edgeWidth;
        set => Change(ref edgeWidth, value);
    }

    /// <summary>The colour of small waves on an arrow, which show its way. None by itself.</summary>
    [Authored]
    public Color Waves
    {
        get => waves;
        set => Change(ref waves, value);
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

    /// <summary>
    /// The corners of an arrow's head lie 2.5 widths behind the tip and 1.5 to the side, so about
    /// 2.92 widths from it, which three cover. The rim comes on top.
    /// </summary>
    public override float Bleed => (width * 3) + edgeWidth;

    public void SetPoints(ReadOnlySpan<Vector2> along)
    {
        if (!points.AsSpan().SequenceEqual(along))
        {
            // A copy, so the caller may reuse its memory afterwards.
            points = along.ToArray();
            Changed();
        }
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        var area = Area;

        // Normalizing a zero vector gives NaN: a line whose last two points coincide has no
        // direction to end in and is left out.
        if (points.Length < 2 || float.IsNaN(directionAt(points.Length - 1, area).X))
        {
            return;
        }

        using var shape = end == LineEnd.Arrow ? outline(area) : middle(area);

        var (first, last) = (place(points[0], area), place(points[^1], area));

        if (edgeWidth > 0)
        {
            // Half of a stroke around the arrow's outline falls inside and is covered by the fill,
            // hence twice the rim's width.
            var rim = painter.Stroke(Color.White, end == LineEnd.Arrow ? edgeWidth * 2 : width + (edgeWidth * 2));
            // The rim takes on the opacity of the line at both ends, so that it fades with it.
            using var fading = along(edge with { A = edge.A * Tint.A }, edge with { A = edge.A * (endColor ?? Tint).A });
            (rim.StrokeCap, rim.StrokeJoin, rim.Shader) = (SKStrokeCap.Round, SKStrokeJoin.Round, fading);
            painter.Canvas.DrawPath(shape, rim);
        }

        // The colours run straight from the first point to the last, not along the bends.
        using var gradient = along(Tint, endColor ?? Tint);
        var paint = end == LineEnd.Arrow ? painter.Fill(Color.White) : painter.Stroke(Color.White, width);
        (paint.StrokeCap, paint.StrokeJoin, paint.Shader) = (SKStrokeCap.Round, SKStrokeJoin.Round, gradient);
        painter.Canvas.DrawPath(shape, paint);

        if (end == LineEnd.Arrow && waves.A > 0)
        {
            drawWaves(painter, area);
        }

        SKShader along(Color from, Color to) => SKShader.CreateLinearGradient(
            new SKPoint(first.X, first.Y), new SKPoint(last.X, last.Y), [from.ToSkia(), to.ToSkia()], colorspace: null, colorPos: null, SKShaderTileMode.Clamp);
    }

    /// <summary>
    /// With the area's X at 10 and its YMax at 50, the point (30, 20) goes to (20, 30).
    /// </summary>
    private static Vector2 place(Vector2 point, in Rect area) => new(point.X - area.X, area.YMax - point.Y);

    private static Vector2 turned(Vector2 way) => new(-way.Y, way.X);

    /// <summary>The way at a point, between the pieces that meet there.</summary>
    private Vector2 directionAt(int point, in Rect area) =>
        Vector2.Normalize(place(points[Math.Min(point + 1, points.Length - 1)], area) - place(points[Math.Max(point - 1, 0)], area));

    private SKPath middle(in Rect area)
    {
        path.Reset();

        for (var i = 0; i < points.Length; i++)
        {
            go(place(points[i], area), isFirst: i == 0);
        }

        return path.Snapshot();
    }

    /// <summary>Along one side to the tip, and back along the other one.</summary>
    private SKPath outline(in Rect area)
    {
        // The head points where all that it covers goes, however the line turns there.
        var tip = place(points[^1], area);
        var last = points.Length - 2;

        // Points under the head would bend it. With a width of 8 and points at 0, 50, 90 and 100,
        // the one at 90 is nearer than 20 to the tip and is skipped, so the head points from 50 to
        // 100. The first point stays in any case.
        while (last > 0 && Vector2.Distance(place(points[last], area), tip) < width * 2.5f)
        {
            last--;
        }

        var direction = Vector2.Normalize(tip - place(points[last], area));
        // For a width of 8 and a tip at 100, the neck is at 84 and the back at 80, with corners 12
        // to each side. The back lies behind the neck, so the head gets barbs.
        var (neck, back, wing) = (tip - (direction * width * 2), tip - (direction * width * 2.5f), turned(direction) * width);

        path.Reset();

        for (var i = 0; i <= last; i++)
        {
            // At a bend the offset is square to the way from the previous point to the next, so
            // both pieces share one corner.
            go(place(points[i], area) + (turned(directionAt(i, area)) * widthAt(i) / 2), isFirst: i == 0);
        }

        go(neck + (wing / 2));
        go(back + (wing * 1.5f));
        go(tip);
        go(back - (wing * 1.5f));
        go(neck - (wing / 2));

        for (var i = last; i >= 0; i--)
        {
            go(place(points[i], area) - (turned(directionAt(i, area)) * widthAt(i) / 2));
        }

        path.Close();
        return path.Snapshot();
    }

    /// <summary>
    /// Goes by the point's index, not by length: from 4 to 8 over five points, the middle one gets
    /// 6. Fractions lie between two points.
    /// </summary>
    private float widthAt(float point) => float.Lerp(startWidth ?? width, width, point / (points.Length - 1));

    private void go(Vector2 to, bool isFirst = false)
    {
        if (isFirst)
        {
            path.MoveTo(to.X, to.Y);
        }
        else
        {
            path.LineTo(to.X, to.Y);
        }
    }

    private void drawWaves(Painter painter, in Rect area)
    {
        path.Reset();
        // The distance from the start of the current piece to the next wave.
        var next = width * waveStep;

        for (var i = 0; i < points.Length - 1; i++)
        {
            var (from, to) = (place(points[i], area), place(points[i + 1], area));
            var length = Vector2.Distance(from, to);

            for (; next < length; next += width * waveStep)
            {
                var part = next / length;
                var direction = Vector2.Normalize(Vector2.Lerp(directionAt(i, area), directionAt(i + 1, area), part));
                var (top, room) = (Vector2.Lerp(from, to, part), widthAt(i + part) * 0.36f);
                var behind = top - (direction * widthAt(i + part) * waveDepth);
                // Each wave is a separate open angle. Its arms reach 0.36 of the width aside, and
                // half the stroke adds 0.07, which stays within the half width of 0.5.
                go(behind + (turned(direction) * room), isFirst: true);
                go(top);
                go(behind - (turned(direction) * room));
            }

            // Carries the rest over, so that waves keep their distance across bends: with a step
            // of 20.8 and a piece of 50, they sit at 20.8 and 41.6, and the next one at 12.4 in
            // the following piece.
            next -= length;
        }

        using var all = path.Snapshot();
        var paint = painter.Stroke(waves, width * 0.14f);
        (paint.StrokeCap, paint.StrokeJoin) = (SKStrokeCap.Round, SKStrokeJoin.Round);
        painter.Canvas.DrawPath(all, paint);
    }
}
