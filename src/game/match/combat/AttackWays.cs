using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>
/// Lays arrows from attackers to what they all hit. They pass between the numbers of the units on the way, which can still be read, and stay
/// apart from each other.
/// </summary>
internal sealed class AttackWays
{
    /// <summary>How far below the middle of a unit its numbers are, and how much room they need above and below, in units of the canvas.</summary>
    private const float numbersBelow = 68;
    private const float numbersHeight = 34;

    /// <summary>How much of an attacker stays free. Upwards it is less: the numbers are below.</summary>
    private const float startGap = 84;

    /// <summary>Whoever is farther to the side of a unit doesn't touch its numbers.</summary>
    private const float numbersReach = 91;

    /// <summary>How much room there is between the two numbers of a unit, and how much of it an arrow wants for itself.</summary>
    private const float gapWidth = 28;
    private const float laneWidth = 18;

    /// <summary>How far apart two places are at least of which one is behind the other, in units of the world.</summary>
    private const float rowDistance = 0.8f;

    /// <summary>How far before a target an attack can still come to the front of it.</summary>
    private const float roomToSwerve = 50;

    /// <summary>From one whole arrowhead to the next.</summary>
    private const float headWidth = 64;

    /// <summary>How far heads reach into a target that is close behind a row.</summary>
    private const float reachInto = 50;

    /// <summary>How long an arrow is that doesn't lead anywhere yet.</summary>
    private const float openLength = 84;

    /// <summary>Half of what a target covers with its numbers.</summary>
    private static readonly Vector2 targetRoom = new(112, 92);

    private readonly List<(CombatArrow Arrow, Vector3 From, Vector2 At)> attacks = [];
    private readonly List<(Vector2 Place, bool IsBetween)?> gaps = [];
    private Camera camera = null!;
    private Canvas canvas = null!;

    public void Begin(Camera seenBy, Canvas drawnOn)
    {
        (camera, canvas) = (seenBy, drawnOn);
        attacks.Clear();
    }

    public void Add(CombatArrow arrow, Vector3 from) => attacks.Add((arrow, from, CombatArrow.PlaceOf(from, camera, canvas)));

    /// <param name="to">What they all attack.</param>
    /// <param name="units">Where units are, of which some may be on the way.</param>
    public void Lay(Vector3 to, IReadOnlyList<Vector3> units)
    {
        if (attacks.Count == 0)
        {
            return;
        }

        // Side by side they never cross.
        attacks.Sort(static (one, other) => one.At.X.CompareTo(other.At.X));
        var target = CombatArrow.PlaceOf(to, camera, canvas);
        var way = MathF.Sign(target.Y - attacks[0].At.Y);

        foreach (var (arrow, _, at) in attacks)
        {
            begin(arrow, at, way);
        }

        passRow(-way, way, to, units);
        passRow(way, way, to, units);
        arrive(target, way);
    }

    /// <summary>They only set out, as nobody has said yet whom they will hit.</summary>
    public void LeaveOpen()
    {
        foreach (var (arrow, from, at) in attacks)
        {
            var way = -MathF.Sign(from.Z);
            begin(arrow, at, way);
            arrow.GoTo(arrow.Head + new Vector2(0, way * openLength));
            arrow.Show();
        }
    }

    /// <param name="arrow">Of an attacker.</param>
    /// <param name="at">Where that stands.</param>
    /// <param name="way">Where it goes: 1 for up.</param>
    private static void begin(CombatArrow arrow, Vector2 at, float way) =>
        arrow.Begin(at + new Vector2(0, way > 0 ? startGap - numbersHeight : -startGap));

    /// <summary>All that come to a row of units pass between the two numbers of the nearest one, or beside the row.</summary>
    /// <param name="side">Whose row it is: 1 for the opponent's.</param>
    /// <param name="way">Where they go: 1 for up.</param>
    /// <param name="to">The target.</param>
    /// <param name="units">All of them.</param>
    private void passRow(int side, int way, Vector3 to, IReadOnlyList<Vector3> units)
    {
        gaps.Clear();

        foreach (var (arrow, from, _) in attacks)
        {
            gaps.Add(findGap(arrow.Head, from, side, way, to, units));
        }

        for (var i = 0; i < gaps.Count; i++)
        {
            if (gaps[i] is not { } gap)
            {
                continue;
            }

            // Those that want to pass the same one share it.
            var (first, last) = (i, i);

            while (gap.IsBetween && first > 0 && gaps[first - 1] == gap)
            {
                first--;
            }

            while (gap.IsBetween && last < gaps.Count - 1 && gaps[last + 1] == gap)
            {
                last++;
            }

            var place = gap.Place + new Vector2(offsetOf(i - first, last - first, laneWidth, gapWidth), 0);
            var room = new Vector2(0, way * numbersHeight);
            attacks[i].Arrow.SwerveTo(place - room);
            attacks[i].Arrow.GoTo(place + room);
        }
    }

    private (Vector2 Place, bool IsBetween)? findGap(Vector2 at, Vector3 from, int side, int way, Vector3 to, IReadOnlyList<Vector3> units)
    {
        Vector2? nearest = null;

        for (var i = 0; i < units.Count; i++)
        {
            var unit = units[i];

            if (unit.Z * side > 0 && (unit.Z - from.Z) * way > rowDistance && (to.Z - unit.Z) * way > rowDistance
                && CombatArrow.PlaceOf(unit, camera, canvas) is var middle
                && (nearest is not { } best || MathF.Abs(middle.X - at.X) < MathF.Abs(best.X - at.X)))
            {
                nearest = middle;
            }
        }

        return nearest is not { } found ? null
            : MathF.Abs(found.X - at.X) < numbersReach ? (new Vector2(found.X, found.Y - numbersBelow), true)
            : (new Vector2(at.X, found.Y - numbersBelow), false);
    }

    private void arrive(Vector2 target, int way)
    {
        var edge = target.Y - (way * targetRoom.Y);
        var (left, right) = (0, attacks.Count);

        // Close behind a row those from the sides come to the side of the target.
        while (left < right && isTooClose(left) && target.X - attacks[left].Arrow.Head.X > targetRoom.X)
        {
            left++;
        }

        while (right > left && isTooClose(right - 1) && attacks[right - 1].Arrow.Head.X - target.X > targetRoom.X)
        {
            right--;
        }

        var scale = MathF.Min(scaleOf(right - left, targetRoom.X * 2), MathF.Min(scaleOf(left, reachInto * 2), scaleOf(attacks.Count - right, reachInto * 2)));

        for (var i = 0; i < attacks.Count; i++)
        {
            var arrow = attacks[i].Arrow;

            if (i >= left && i < right)
            {
                var x = target.X + offsetOf(i - left, right - left - 1, headWidth, targetRoom.X * 2);
                arrow.SwerveTo(new Vector2(x, isTooClose(i) ? edge + (way * reachInto) : edge));
            }
            else
            {
                // The farther away they come from, the farther they go before they turn.
                var (number, last, side) = i < left ? (left - 1 - i, left - 1, -1) : (i - right, attacks.Count - right - 1, 1);
                var end = target + new Vector2(side * targetRoom.X, (reachInto / 2) + (way * offsetOf(number, last, headWidth, reachInto * 2)));
                arrow.TurnTo(new Vector2(arrow.Head.X, end.Y), end);
            }

            arrow.Show(scale);
        }

        bool isTooClose(int attack) => (edge - attacks[attack].Arrow.Head.Y) * way <= roomToSwerve;
    }

    /// <summary>Where one of several stands beside the others, from their middle.</summary>
    private static float offsetOf(int number, int last, float step, float room) => last == 0 ? 0 : (number - (last / 2f)) * MathF.Min(step, room / last);

    /// <summary>How broad arrows can be that arrive beside each other.</summary>
    private static float scaleOf(int count, float room) => count < 2 ? 1 : MathF.Min(1, room / (count - 1) / headWidth);
}
