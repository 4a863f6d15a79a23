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
        var area = control.Transform is RectTransform rect ? rect.Rect : default;
        var camera = ScreenPoints.CameraOf(control.Object);
        var low = new Vector2(float.PositiveInfinity);
        var high = new Vector2(float.NegativeInfinity);

        for (var corner = 0; corner < 4; corner++)
        {
            var local = new Vector3((corner & 1) == 0 ? area.XMin : area.XMax, (corner & 2) == 0 ? area.YMin : area.YMax, 0);
            var world = control.Transform.TransformPoint(local);
            var point = camera.Exists() ? camera.WorldToScreen(world) : world;
            var turned = direction switch
            {
                MoveDirection.Left => new Vector2(-point.X, point.Y),
                MoveDirection.Up => new Vector2(point.Y, point.X),
                MoveDirection.Down => new Vector2(-point.Y, point.X),
                _ => new Vector2(point.X, point.Y),
            };
            low = Vector2.Min(low, turned);
            high = Vector2.Max(high, turned);
        }

        return Rect.FromMinMax(low, high);
    }
}
