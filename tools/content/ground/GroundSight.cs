namespace vantrel.tools.ground;

/// <summary>The board from one place, point for point.</summary>
internal sealed class GroundSight
{
    // From a pixel's middle, to the right and down.
    private static readonly Vector2[] between = [new(-0.375f, -0.125f), new(0.125f, -0.375f), new(0.375f, 0.125f), new(-0.125f, 0.375f)];

    private readonly GroundView view;
    private readonly int width;
    private readonly int height;
    private readonly float seenHeight;
    private readonly GroundPoint[] points;

    /// <summary>More points of those pixels in which one thing ends before another.</summary>
    private readonly GroundPoint[]?[] more;

    /// <param name="view">From where it is seen.</param>
    /// <param name="width">Of the picture, in pixels.</param>
    /// <param name="height">Likewise.</param>
    /// <param name="seenHeight">The part of it that counts as one height.</param>
    public GroundSight(GroundView view, int width, int height, float seenHeight)
    {
        (this.view, this.width, this.height, this.seenHeight) = (view, width, height, seenHeight);
        points = new GroundPoint[width * height];
        more = new GroundPoint[]?[points.Length];
        Parallel.For(0, points.Length, i => points[i] = GroundPoint.SeenAlong(view, rayThrough(i, Vector2.Zero)));
        Parallel.For(0, points.Length, i => more[i] = isSmooth(i) ? null : Array.ConvertAll(between, from => GroundPoint.SeenAlong(view, rayThrough(i, from))));
    }

    /// <summary>The light that comes from it, if it is made like this.</summary>
    public GroundLight[] In(GroundSkin skin)
    {
        var seen = new GroundLight[points.Length];
        var smooth = new GroundLight[points.Length];
        Parallel.For(0, seen.Length, i => seen[i] = GroundLight.Of(points[i], view, skin, rayThrough(i, Vector2.Zero)));
        Parallel.For(0, seen.Length, i => smooth[i] = isEdge(seen, i) ? mixed(i) : seen[i]);
        return smooth;

        GroundLight mixed(int pixel)
        {
            var sum = seen[pixel];

            for (var i = 0; i < between.Length; i++)
            {
                var ray = rayThrough(pixel, between[i]);
                sum += GroundLight.Of(more[pixel]?[i] ?? points[pixel].Along(view, ray), view, skin, ray);
            }

            return sum / (between.Length + 1);
        }
    }

    private Vector3 rayThrough(int pixel, Vector2 from) => view.RayThrough(
        (pixel % width + 0.5f + from.X - width / 2f) / seenHeight, (height / 2f - pixel / width - 0.5f - from.Y) / seenHeight);

    private bool isSmooth(int pixel) => goesOn(pixel, pixel - 1) && goesOn(pixel, pixel + 1) && goesOn(pixel, pixel - width) && goesOn(pixel, pixel + width);

    private bool goesOn(int pixel, int other) => other < 0 || other >= points.Length || points[pixel].GoesOnTo(points[other]);

    /// <summary>Whether a pixel differs much from the next ones, so that one ray is too few for it.</summary>
    private bool isEdge(GroundLight[] seen, int pixel)
    {
        const float visible = 0.12f;
        var here = brightnessAt(pixel);
        return differs(pixel - 1) || differs(pixel + 1) || differs(pixel - width) || differs(pixel + width);

        bool differs(int other) => other >= 0 && other < seen.Length && MathF.Abs(brightnessAt(other) - here) > visible * (here + 0.02f);

        float brightnessAt(int i) => Vector3.Dot(seen[i].Night + seen[i].Mine + seen[i].Theirs, Vector3.One);
    }
}
