using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>Finds the control to which a direction on the screen leads from another.</summary>
internal static class NeighbourSearch
{
    /// <summary>How steep the way may be from one end of a row to the other.</summary>
    private const float mostRise = 0.2f;

    /// <summary>How much farther away is what lies beside the way than what lies on it.</summary>
    private const float detour = 2;

    /// <summary>How much of the breadth of two controls must lie in each other's way for one not to be jumped over.</summary>
    private const float leastShare = 0.25f;

    /// <summary>
    /// Takes the nearest control that lies straight ahead. In a list its own rows come first, since those out of sight may lie below something
    /// else. Where there is none, the best one is near and lies little off to a side.
    /// </summary>
    /// <param name="source">From where.</param>
    /// <param name="direction">Of any length.</param>
    /// <param name="valid">The controls among which it looks.</param>
    /// <param name="leastAlignment">1 takes only what lies straight ahead, 0 also what lies beside.</param>
    /// <param name="comparesMiddles">Whether only the middles of controls count, which is quicker where there are many.</param>
    public static Selectable? Find(
        Selectable source, Vector2 direction, IReadOnlyList<Selectable> valid, float leastAlignment, bool comparesMiddles)
    {
        direction = Vector2.Normalize(direction);
        var start = startOf(source, direction);

        if (comparesMiddles)
        {
            return findAhead(source, start, direction, valid, leastAlignment);
        }

        var list = listOf(source);
        var next = list.Exists() ? findStraight(source, start, direction, valid, list) : null;
        next = next.Exists() ? next : findStraight(source, start, direction, valid, list: null);
        next = next.Exists() ? next : findAhead(source, start, direction, valid, leastAlignment);

        // Nobody should be stuck above or below a gap: up and down lead to the next row, however far to a side that goes on.
        return next.Exists() || MathF.Abs(direction.X) > MathF.Abs(direction.Y) ? next : FindInRows(source, direction, valid);
    }

    /// <summary>
    /// The same where controls lie in rows. To the sides it stays in the row, up and down it comes to the next one, however far to a side
    /// that goes on.
    /// </summary>
    public static Selectable? FindInRows(Selectable source, Vector2 direction, IReadOnlyList<Selectable> valid)
    {
        var isAlongRow = MathF.Abs(direction.X) > MathF.Abs(direction.Y);
        var start = startOf(source, direction);
        var reach = areaOf(source).Height / 2;
        Selectable? nearest = null;
        var least = float.PositiveInfinity;

        for (var i = 0; i < valid.Count; i++)
        {
            if (!canBeNext(valid[i], source))
            {
                continue;
            }

            var way = areaOf(valid[i]).Center - start;
            var (aside, rise) = (MathF.Abs(way.X), MathF.Abs(way.Y));
            var isInRow = rise <= MathF.Max(reach, aside * mostRise);
            var distance = isAlongRow ? aside + (rise * detour) : rise + (aside * detour);

            if (isInRow == isAlongRow && (isAlongRow ? way.X * direction.X : way.Y * direction.Y) > 0 && distance < least)
            {
                (nearest, least) = (valid[i], distance);
            }
        }

        return nearest;
    }

    private static Vector2 startOf(Selectable source, Vector2 direction)
    {
        var center = source.Object.TryGetComponent<AdvancedSelectableNavigation>(out var more) ? more.SourceSelectionCenter : null;
        var own = areaOf(source);

        if (!center.Exists())
        {
            return own.Center;
        }

        // To the sides, nothing above or below the rest of it is a neighbour, such as other switches below the words of this one.
        var start = ScreenPoints.PointOf(center, default);
        return MathF.Abs(direction.X) <= MathF.Abs(direction.Y) ? start
            : start with { X = direction.X < 0 ? MathF.Min(start.X, own.XMin) : MathF.Max(start.X, own.XMax) };
    }

    /// <summary>A scroll bar stands for all that it moves, or nothing above a list would lie above its bar.</summary>
    private static Rect areaOf(Selectable control)
    {
        var moved = control is ScrollBar ? control.Object.GetComponentInParents<ScrollArea>() : null;
        return ScreenPoints.AreaOf(moved.Exists() ? moved.Transform : control.Transform);
    }

    private static Transform? listOf(Selectable control)
    {
        var area = control.Object.GetComponentInParents<ScrollArea>();
        return area.Exists() && area.Content.Exists() && control.Transform.IsWithin(area.Content) ? area.Content : null;
    }

    private static bool canBeNext(Selectable control, Selectable source, Transform? list = null) =>
        control != source && AxialSelectionNavigator.IsValid(control) && (list.Exists() ? control.Transform.IsWithin(list) : isInSight(control, source));

    /// <summary>Rows of a list that are scrolled away lie beyond its edges. Only within the list does a direction lead there.</summary>
    private static bool isInSight(Selectable control, Selectable source)
    {
        for (var node = control.Transform.Parent; node.Exists(); node = node.Parent)
        {
            if (node.Object.TryGetComponent<ScrollArea>(out var area) && area.Content.Exists() && area.Viewport.Exists()
                && control.Transform.IsWithin(area.Content) && !source.Transform.IsWithin(area.Content))
            {
                var (own, window) = (ScreenPoints.AreaOf(control.Transform), ScreenPoints.AreaOf(area.Viewport));
                var (seen, most) = (Vector2.Min(own.Max, window.Max) - Vector2.Max(own.Min, window.Min), Vector2.Min(own.Size, window.Size));

                if (seen.X < most.X / 2 || seen.Y < most.Y / 2)
                {
                    return false;
                }
            }
        }

        return true;
    }

    /// <param name="list">The only contents of a scroll area among which it looks; null for all controls.</param>
    private static Selectable? findStraight(Selectable source, Vector2 start, Vector2 direction, IReadOnlyList<Selectable> valid, Transform? list)
    {
        var hit = findHit(source, start, direction, valid, list);
        var missed = findMissed(source, start, direction, valid, list, hit);
        return missed.Exists() ? missed : hit;
    }

    private static Selectable? findHit(Selectable source, Vector2 start, Vector2 direction, IReadOnlyList<Selectable> valid, Transform? list)
    {
        Selectable? nearest = null;
        var least = float.PositiveInfinity;
        var own = areaOf(source);

        for (var i = 0; i < valid.Count; i++)
        {
            if (!canBeNext(valid[i], source, list))
            {
                continue;
            }

            var area = areaOf(valid[i]);

            if (Vector2.Dot(area.Center - start, direction) <= 0 || !meets(area, start, direction, out var distance))
            {
                continue;
            }

            // What lies behind it on all sides comes last.
            distance = area.Contains(own.Min) && area.Contains(own.Max) ? float.MaxValue : distance;

            if (distance < least)
            {
                (nearest, least) = (valid[i], distance);
            }
        }

        return nearest;
    }

    /// <summary>
    /// Finds what lies wholly before the hit and yet is missed by the way from the middle, such as a row of buttons where that leads through a gap.
    /// Of several it takes the one nearest to the middle.
    /// </summary>
    private static Selectable? findMissed(
        Selectable source, Vector2 start, Vector2 direction, IReadOnlyList<Selectable> valid, Transform? list, Selectable? hit)
    {
        var isUpright = MathF.Abs(direction.Y) > MathF.Abs(direction.X);
        var own = along(areaOf(source));
        var end = hit.Exists() ? along(areaOf(hit)).Near : float.PositiveInfinity;
        Selectable? nearest = null;
        var least = float.PositiveInfinity;

        for (var i = 0; i < valid.Count; i++)
        {
            if (valid[i] == hit || !canBeNext(valid[i], source, list))
            {
                continue;
            }

            var area = areaOf(valid[i]);
            var (near, far, low, high) = along(area);
            var shared = MathF.Min(high, own.High) - MathF.Max(low, own.Low);

            if (near >= own.Far && far <= end && shared >= MathF.Min(high - low, own.High - own.Low) * leastShare
                && Vector2.Distance(start, Vector2.Clamp(start, area.Min, area.Max)) is var distance && distance < least)
            {
                (nearest, least) = (valid[i], distance);
            }
        }

        return nearest;

        // From where to where it reaches on the way, and beside it.
        (float Near, float Far, float Low, float High) along(in Rect area) =>
            isUpright ? (direction.Y > 0 ? (area.YMin, area.YMax, area.XMin, area.XMax) : (-area.YMax, -area.YMin, area.XMin, area.XMax))
            : direction.X > 0 ? (area.XMin, area.XMax, area.YMin, area.YMax)
            : (-area.XMax, -area.XMin, area.YMin, area.YMax);
    }

    private static Selectable? findAhead(Selectable source, Vector2 start, Vector2 direction, IReadOnlyList<Selectable> valid, float leastAlignment)
    {
        Selectable? best = null;
        var most = 0f;

        for (var i = 0; i < valid.Count; i++)
        {
            if (!canBeNext(valid[i], source))
            {
                continue;
            }

            var way = areaOf(valid[i]).Center - start;
            var distance = way.Length();
            var alignment = Vector2.Dot(direction, way) / distance;

            // What lies on the same spot has no alignment.
            if (alignment > leastAlignment && 1 / MathF.Pow(distance, 2 - alignment) is var score && score > most)
            {
                (best, most) = (valid[i], score);
            }
        }

        return best;
    }

    /// <summary>Whether a ray meets an area, and how far away.</summary>
    private static bool meets(in Rect area, Vector2 start, Vector2 direction, out float distance)
    {
        var (toLow, toHigh) = ((area.Min - start) / direction, (area.Max - start) / direction);
        var (near, far) = (Vector2.Min(toLow, toHigh), Vector2.Max(toLow, toHigh));

        // Along an axis on which the ray stands still it is inside all the time or never.
        var enter = MathF.Max(direction.X == 0 ? float.NegativeInfinity : near.X, direction.Y == 0 ? float.NegativeInfinity : near.Y);
        var leave = MathF.Min(direction.X == 0 ? float.PositiveInfinity : far.X, direction.Y == 0 ? float.PositiveInfinity : far.Y);
        distance = MathF.Max(0, enter);
        return enter <= leave && leave >= 0
            && (direction.X != 0 || (start.X >= area.XMin && start.X <= area.XMax))
            && (direction.Y != 0 || (start.Y >= area.YMin && start.Y <= area.YMax));
    }
}
