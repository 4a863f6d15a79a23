using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.match.selection.drag;

/// <summary>Runs from what the player aims with to where they point.</summary>
public sealed class MatchArrow : Component
{
    [Authored]
    private Line line = null!;

    /// <summary>Lays it between two points of the screen.</summary>
    public void Point(Vector2 start, Vector2 end, Color color)
    {
        var canvas = Object.GetComponentInParents<Canvas>()!;
        line.SetPoints([MozUtil.ScreenPointToCanvasPoint(start, canvas), MozUtil.ScreenPointToCanvasPoint(end, canvas)]);
        line.Tint = color;
        line.Object.SetActive(true);
    }

    public void Hide() => line.Object.SetActive(false);
}
