using vrk.core.ui.space;
using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>Joins two that fight: an arc with a dark rim, and a sign in its middle if it has one.</summary>
public sealed class CombatArrow : Component
{
    private const int pointCount = 14;

    /// <summary>How far on its way one turns that leaves straight on.</summary>
    private const float turn = 0.7f;

    private readonly Vector2[] points = new Vector2[pointCount];

    /// <summary>The rim lies below.</summary>
    [Authored]
    private Line[] lines = [];

    [Authored]
    private Transform? sign;

    /// <summary>How far the arc leaves the straight way, as a part of its length.</summary>
    [Authored]
    private float bend = 0.22f;

    /// <summary>How much of the way stays free at both ends, in units of the canvas.</summary>
    [Authored]
    private float gap = 60;

    /// <summary>Whether it leaves a unit straight on, between its numbers, and turns to its target on the way.</summary>
    [Authored]
    private bool leavesStraight;

    /// <summary>Lays it between two places of the world.</summary>
    public void Point(Camera camera, Vector3 from, Vector3 to)
    {
        var canvas = Object.GetComponentInParents<Canvas>()!;
        var (start, end) = (place(camera, canvas, from), place(camera, canvas, to));
        var way = end - start;
        var length = way.Length();

        if (length <= gap * 2)
        {
            return;
        }

        Vector2 middle;

        if (leavesStraight)
        {
            middle = new Vector2(start.X, float.Lerp(start.Y, end.Y, turn));
            start.Y += MathF.Sign(way.Y) * gap;
            end -= Vector2.Normalize(end - middle) * gap;
        }
        else
        {
            var direction = way / length;
            (start, end) = (start + (direction * gap), end - (direction * gap));

            // It bends away from the middle of the board, where the players' pictures are.
            var side = new Vector2(-direction.Y, direction.X) * (length * bend * (start.X * direction.Y > 0 ? 1 : -1));
            middle = ((start + end) / 2) + side;
        }

        for (var i = 0; i < pointCount; i++)
        {
            var t = i / (pointCount - 1f);
            points[i] = Vector2.Lerp(Vector2.Lerp(start, middle, t), Vector2.Lerp(middle, end, t), t);
        }

        foreach (var line in lines)
        {
            line.SetPoints(points);
        }

        if (sign.Exists())
        {
            var center = points[pointCount / 2];
            sign.LocalPosition = new Vector3(center.X, center.Y, 0);
        }
    }

    private static Vector2 place(Camera camera, Canvas canvas, Vector3 position)
    {
        var onScreen = camera.WorldToScreen(position);
        return MozUtil.ScreenPointToCanvasPoint(new Vector2(onScreen.X, onScreen.Y), canvas);
    }
}
