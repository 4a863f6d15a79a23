namespace vantrel.match.selection.drag;

/// <summary>An arrow's way between its two ends. Over a wide way it flies along the water first.</summary>
public sealed class ArcArrowModel : VersionedModel
{
    private const int pieces = 16;

    /// <summary>How much stays free at its beginning, in units of the canvas.</summary>
    private const float gap = 70;

    private readonly Vector2[] points = new Vector2[pieces + 1];
    private ulong pointsVersion;

    public Vector2 StartPoint { get; private set; }

    public Vector2 EndPoint { get; private set; }

    public void SetEndpoints(Vector2 start, Vector2 end)
    {
        if ((start, end) != (StartPoint, EndPoint))
        {
            (StartPoint, EndPoint) = (start, end);
            markDirty();
        }
    }

    /// <returns>Null if they are still the same.</returns>
    public Vector2[]? GetPoints()
    {
        if (pointsVersion == Version)
        {
            return null;
        }

        pointsVersion = Version;
        var way = EndPoint - StartPoint;
        var flatness = Math.Clamp((MathF.Abs(way.X) / MathF.Max(MathF.Abs(way.Y), 1)) - 1, 0, 1);
        var middle = StartPoint + Vector2.Lerp(way / 2, new Vector2(way.X * 0.75f, 0), flatness);
        var begin = MathF.Min(0.4f, gap / MathF.Max(way.Length(), 1));

        for (var i = 0; i <= pieces; i++)
        {
            var t = float.Lerp(begin, 1, i / (float)pieces);
            points[i] = Vector2.Lerp(Vector2.Lerp(StartPoint, middle, t), Vector2.Lerp(middle, EndPoint, t), t);
        }

        return points;
    }
}
