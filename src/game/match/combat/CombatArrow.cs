using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>Joins two that fight: an arc with a dark rim, and a sign in its middle if it has one.</summary>
public sealed class CombatArrow : Component
{
    private const int pieces = 10;

    /// <summary>How far below the middle of a unit its numbers are, and how much room they need above and below, in units of the canvas.</summary>
    private const float numbersBelow = 68;
    private const float numbersHeight = 34;

    /// <summary>Whoever is farther to the side of a unit doesn't touch its numbers.</summary>
    private const float numbersReach = 91;

    /// <summary>How far apart two places are at least of which one is behind the other, in units of the world.</summary>
    private const float rowDistance = 0.8f;

    /// <summary>How far before a target an attack can still come to the front of it.</summary>
    private const float roomToSwerve = 50;

    /// <summary>How far apart attacks on one target end, as a part of how far apart they come from.</summary>
    private const float spread = 0.15f;

    /// <summary>Half of what a target covers with its numbers.</summary>
    private static readonly Vector2 targetRoom = new(112, 92);

    private readonly Vector2[] points = new Vector2[(pieces * 3) + 3];
    private int count;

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

        var direction = way / length;
        (start, end) = (start + (direction * gap), end - (direction * gap));

        // It bends away from the middle of the board, where the players' pictures are.
        var side = new Vector2(-direction.Y, direction.X) * (length * bend * (start.X * direction.Y > 0 ? 1 : -1));
        begin(start);
        turnTo(((start + end) / 2) + side, end);
        show();

        if (sign.Exists())
        {
            var center = points[count / 2];
            sign.LocalPosition = new Vector3(center.X, center.Y, 0);
        }
    }

    /// <summary>Lays it from a unit to what it attacks. All numbers on the way can still be read.</summary>
    /// <param name="camera">Shows the world.</param>
    /// <param name="from">The attacker.</param>
    /// <param name="to">Its target.</param>
    /// <param name="units">Where units are, of which some may be between these two.</param>
    public void PointPast(Camera camera, Vector3 from, Vector3 to, IReadOnlyList<Vector3> units)
    {
        var canvas = Object.GetComponentInParents<Canvas>()!;
        var (at, target) = (place(camera, canvas, from), place(camera, canvas, to));
        var way = MathF.Sign(target.Y - at.Y);

        // Its numbers are in the lower half of the attacker.
        at.Y += way > 0 ? gap - numbersHeight : -gap;
        begin(at);

        foreach (var side in (ReadOnlySpan<int>)[-way, way])
        {
            if (findGap(side) is { } free)
            {
                var room = new Vector2(0, way * numbersHeight);
                swerveTo(free - room);
                at = free + room;
                points[count++] = at;
            }
        }

        var edge = target.Y - (way * targetRoom.Y);

        if ((edge - at.Y) * way > roomToSwerve)
        {
            swerveTo(new Vector2(target.X + Math.Clamp((at.X - target.X) * spread, -targetRoom.X / 2, targetRoom.X / 2), edge));
        }
        else if (MathF.Abs(target.X - at.X) > targetRoom.X)
        {
            // Close behind a row it comes from the side.
            turnTo(new Vector2(at.X, float.Lerp(at.Y, target.Y, 0.7f)), target - new Vector2(MathF.Sign(target.X - at.X) * targetRoom.X, 0));
        }

        show();

        // Where the arrow passes the row of a player: between the two numbers of the nearest unit, or beside the row.
        Vector2? findGap(int side)
        {
            Vector2? nearest = null;

            for (var i = 0; i < units.Count; i++)
            {
                var unit = units[i];

                if (unit.Z * side > 0 && (unit.Z - from.Z) * way > rowDistance && (to.Z - unit.Z) * way > rowDistance
                    && place(camera, canvas, unit) is var middle && (nearest is not { } best || MathF.Abs(middle.X - at.X) < MathF.Abs(best.X - at.X)))
                {
                    nearest = middle;
                }
            }

            return nearest is { } found ? new Vector2(MathF.Abs(found.X - at.X) < numbersReach ? found.X : at.X, found.Y - numbersBelow) : null;
        }
    }

    private static Vector2 place(Camera camera, Canvas canvas, Vector3 position)
    {
        var onScreen = camera.WorldToScreen(position);
        return MozUtil.ScreenPointToCanvasPoint(new Vector2(onScreen.X, onScreen.Y), canvas);
    }

    private void begin(Vector2 start)
    {
        points[0] = start;
        count = 1;
    }

    private void turnTo(Vector2 middle, Vector2 end)
    {
        var start = points[count - 1];

        for (var i = 1; i <= pieces; i++)
        {
            var t = i / (float)pieces;
            points[count++] = Vector2.Lerp(Vector2.Lerp(start, middle, t), Vector2.Lerp(middle, end, t), t);
        }
    }

    /// <summary>Leaves and arrives straight up or down.</summary>
    private void swerveTo(Vector2 end)
    {
        var start = points[count - 1];

        for (var i = 1; i <= pieces; i++)
        {
            var t = i / (float)pieces;
            points[count++] = new Vector2(float.Lerp(start.X, end.X, t * t * (3 - (2 * t))), float.Lerp(start.Y, end.Y, t));
        }
    }

    private void show()
    {
        foreach (var line in lines)
        {
            line.SetPoints(points.AsSpan(0, count));
        }
    }
}
