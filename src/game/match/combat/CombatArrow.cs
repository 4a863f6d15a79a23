using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>Joins two that fight: an arc, or a way that is found for it, with a sign in its middle if it has one.</summary>
public sealed class CombatArrow : Component
{
    private const int pieces = 10;

    /// <summary>What can be seen of it while another one matters.</summary>
    private const float dimmed = 0.25f;

    private const float secondsToDim = 0.15f;

    /// <summary>How often each point goes half of the way to the middle of its neighbours.</summary>
    private const int timesSoftened = 14;

    private readonly Vector2[] points = new Vector2[(pieces * 3) + 3];
    private readonly Vector2[] soft = new Vector2[(pieces * 4) + 1];
    private int count;
    private float width;

    [Authored]
    private Line line = null!;

    [Authored]
    private Transform? sign;

    /// <summary>Fades all of it; null if it is always bright.</summary>
    [Authored]
    private Group? light;

    /// <summary>How far the arc leaves the straight way, as a part of its length.</summary>
    [Authored]
    private float bend = 0.22f;

    /// <summary>How much of the way stays free at both ends, in units of the canvas.</summary>
    [Authored]
    private float gap = 60;

    /// <summary>Whether the player looks at others.</summary>
    internal bool IsDim { get; set; }

    /// <summary>Where its way has come to so far.</summary>
    internal Vector2 Head => points[count - 1];

    /// <summary>Lays it between two places of the world.</summary>
    public void Point(Camera camera, Vector3 from, Vector3 to)
    {
        var canvas = Object.GetComponentInParents<Canvas>()!;
        var (start, end) = (PlaceOf(from, camera, canvas), PlaceOf(to, camera, canvas));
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
        Begin(start);
        TurnTo(((start + end) / 2) + side, end);
        Show();

        if (sign.Exists())
        {
            var center = points[count / 2];
            sign.LocalPosition = new Vector3(center.X, center.Y, 0);
        }
    }

    internal static Vector2 PlaceOf(Vector3 position, Camera camera, Canvas canvas)
    {
        var onScreen = camera.WorldToScreen(position);
        return MozUtil.ScreenPointToCanvasPoint(new Vector2(onScreen.X, onScreen.Y), canvas);
    }

    internal void Begin(Vector2 start)
    {
        points[0] = start;
        count = 1;
    }

    internal void GoTo(Vector2 end) => points[count++] = end;

    /// <summary>Leaves towards the middle and arrives from there.</summary>
    internal void TurnTo(Vector2 middle, Vector2 end)
    {
        var start = Head;

        for (var i = 1; i <= pieces; i++)
        {
            var t = i / (float)pieces;
            GoTo(Vector2.Lerp(Vector2.Lerp(start, middle, t), Vector2.Lerp(middle, end, t), t));
        }
    }

    /// <summary>Leaves and arrives straight up or down.</summary>
    internal void SwerveTo(Vector2 end)
    {
        var start = Head;

        for (var i = 1; i <= pieces; i++)
        {
            var t = i / (float)pieces;
            GoTo(new Vector2(float.Lerp(start.X, end.X, t * t * (3 - (2 * t))), float.Lerp(start.Y, end.Y, t)));
        }
    }

    /// <param name="scale">Of its breadth.</param>
    internal void Show(float scale = 1)
    {
        line.Width = width * scale;
        soften();
        line.SetPoints(soft);
    }

    /// <summary>No corners are left of the way that was found: the same way in even steps, rounded.</summary>
    private void soften()
    {
        var length = 0f;

        for (var i = 1; i < count; i++)
        {
            length += Vector2.Distance(points[i - 1], points[i]);
        }

        var (next, gone) = (0, 0f);

        for (var i = 1; i < count; i++)
        {
            var piece = Vector2.Distance(points[i - 1], points[i]);

            for (; next < soft.Length - 1 && length * next / (soft.Length - 1) <= gone + piece; next++)
            {
                soft[next] = piece > 0 ? Vector2.Lerp(points[i - 1], points[i], ((length * next / (soft.Length - 1)) - gone) / piece) : points[i];
            }

            gone += piece;
        }

        soft.AsSpan(next).Fill(Head);

        for (var time = 0; time < timesSoftened; time++)
        {
            var before = soft[0];

            for (var i = 1; i < soft.Length - 1; i++)
            {
                (before, soft[i]) = (soft[i], (soft[i] / 2) + ((before + soft[i + 1]) / 4));
            }
        }
    }

    protected override void OnCreated() => width = line.Width;

    protected override void OnFrame()
    {
        if (light.Exists())
        {
            var step = Time.Delta / secondsToDim;
            light.Opacity += Math.Clamp((IsDim ? dimmed : 1) - light.Opacity, -step, step);
        }
    }
}
