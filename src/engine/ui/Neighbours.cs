namespace vrk.engine.ui;

/// <summary>Finds the control that lies next to another on the screen.</summary>
internal static class Neighbours
{
    /// <summary>The nearest control that lies wholly beyond the edge; what is straight ahead comes before what is off to a side.</summary>
    public static Selectable? Find(Selectable from, MoveDirection direction)
    {
        Selectable? nearest = null;
        var least = float.PositiveInfinity;
        var start = placeOf(from, direction);

        foreach (var other in Selectable.All)
        {
            if (other == from || !other.IsReachable)
            {
                continue;
            }

            var place = placeOf(other, direction);

            if (place.Center.X <= start.XMax)
            {
                continue;
            }

            var ahead = MathF.Max(0, place.XMin - start.XMax);
            var aside = MathF.Max(0, MathF.Max(place.YMin - start.YMax, start.YMin - place.YMax));
            var shift = MathF.Abs(place.Center.Y - start.Center.Y);
            var distance = ahead + (3 * aside) + (0.1f * shift);

            if (distance < least)
            {
                (nearest, least) = (other, distance);
            }
        }

        return nearest;
    }

    /// <summary>The rectangle on the screen, turned so that the direction runs to the right.</summary>
    private static Rect placeOf(Selectable control, MoveDirection direction)
    {
        var area = ScreenPoints.AreaOf(control.Transform);
        return direction switch
        {
            MoveDirection.Left => area with { X = -area.XMax },
            MoveDirection.Up => new Rect(area.Y, area.X, area.Height, area.Width),
            MoveDirection.Down => new Rect(-area.YMax, area.X, area.Height, area.Width),
            _ => area,
        };
    }
}
