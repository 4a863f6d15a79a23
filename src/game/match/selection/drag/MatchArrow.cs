using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.match.selection.drag;

/// <summary>Runs from what the player aims with to where they point.</summary>
public sealed class MatchArrow : Component
{
    private const int pieces = 16;

    /// <summary>How much of its card stays free, in units of the canvas.</summary>
    private const float gap = 70;

    /// <summary>How dark it begins.</summary>
    private const float shade = 0.45f;

    private readonly Vector2[] points = new Vector2[pieces + 1];

    [Authored]
    private Line line = null!;

    /// <summary>Lays it between two points of the screen. Over a wide way it flies along the water first.</summary>
    public void Point(Vector2 start, Vector2 end, Color color)
    {
        var canvas = Object.GetComponentInParents<Canvas>()!;
        var (from, to) = (MozUtil.ScreenPointToCanvasPoint(start, canvas), MozUtil.ScreenPointToCanvasPoint(end, canvas));
        var way = to - from;
        var flatness = Math.Clamp((MathF.Abs(way.X) / MathF.Max(MathF.Abs(way.Y), 1)) - 1, 0, 1);
        var middle = from + Vector2.Lerp(way / 2, new Vector2(way.X * 0.75f, 0), flatness);
        var begin = MathF.Min(0.4f, gap / MathF.Max(way.Length(), 1));

        for (var i = 0; i <= pieces; i++)
        {
            var t = float.Lerp(begin, 1, i / (float)pieces);
            points[i] = Vector2.Lerp(Vector2.Lerp(from, middle, t), Vector2.Lerp(middle, to, t), t);
        }

        line.SetPoints(points);
        (line.Tint, line.EndColor) = (Color.Lerp(color, Color.Black, shade), color);
        line.Object.SetActive(true);
    }

    public void Hide() => line.Object.SetActive(false);
}
