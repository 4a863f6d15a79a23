using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.match.selection.drag;

/// <summary>Runs from what the player aims with to where they point.</summary>
public sealed class MatchArrow : Component
{
    /// <summary>How dark it begins.</summary>
    private const float shade = 0.45f;

    private readonly ArcArrowModel model = new();

    [Authored]
    private Line line = null!;

    /// <summary>Lays it between two points of the screen.</summary>
    public void Point(Vector2 start, Vector2 end, Color color)
    {
        var canvas = Object.GetComponentInParents<Canvas>()!;
        model.SetEndpoints(MozUtil.ScreenPointToCanvasPoint(start, canvas), MozUtil.ScreenPointToCanvasPoint(end, canvas));

        if (model.GetPoints() is { } points)
        {
            line.SetPoints(points);
        }

        (line.Tint, line.EndColor) = (Color.Lerp(color, Color.Black, shade), color);
        line.Object.SetActive(true);
    }

    public void Hide() => line.Object.SetActive(false);
}
