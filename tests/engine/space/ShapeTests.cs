/*
 * Checks Bounds, a box in space given by centre and half size, and Rect, an area given by corner
 * and size. They treat their edges differently: a box includes its far sides, a rect does not.
 */
namespace vrk.engine.tests.space;

public sealed class ShapeTests
{
    [Fact]
    public void Bounds_GrowToHoldPointsAndBoxes()
    {
        // FromSize takes the full size, so the box begins as 0 to 2 on each axis before the point
        // stretches it.
        var box = Bounds.FromSize(new Vector3(1, 1, 1), new Vector3(2, 2, 2)).Encapsulate(new Vector3(5, 1, -1));

        Assert.Equal((new Vector3(0, 0, -1), new Vector3(5, 2, 2)), (box.Min, box.Max));
        Assert.True(box.Contains(new Vector3(5, 2, 2)));
        Assert.False(box.Contains(new Vector3(5.01f, 2, 2)));
        Assert.Equal(new Vector3(0, -8, -1), box.Encapsulate(new Bounds(new Vector3(2, -7, 0), Vector3.One)).Min);
    }

    /// <summary>
    /// The direction is nine long, yet the distance is 4, so it counts in units of space. A ray
    /// along the very edge still meets the box, and one that starts inside meets it at 0, unlike
    /// with RayCasts.Box.
    /// </summary>
    [Theory]
    [InlineData(-5, 0.5f, 1, true, 4)]
    [InlineData(0, 0, 1, true, 0)]
    [InlineData(5, 0, 1, false, 0)]
    [InlineData(-5, 1.5f, 1, false, 0)]
    [InlineData(5, 1, -1, true, 4)]
    public void Bounds_AreMetByRays(float x, float y, float directionX, bool met, float distance)
    {
        var ray = new Ray(new Vector3(x, y, 0), new Vector3(directionX * 9, 0, 0));

        Assert.Equal(met, new Bounds(Vector3.Zero, Vector3.One).Intersects(ray, out var found));
        Assert.Equal(distance, found);
    }

    [Fact]
    public void NeighbouringRects_ShareNoPoint()
    {
        var left = new Rect(0, 0, 10, 5);
        var right = new Rect(10, 0, 10, 5);

        // A point on the shared edge belongs to the right one alone, so a click there cannot hit
        // both.
        Assert.False(left.Contains(new Vector2(10, 2)));
        Assert.True(right.Contains(new Vector2(10, 2)));
        Assert.False(left.Overlaps(right));
        Assert.True(left.Overlaps(new Rect(9, 4, 10, 5)));
    }
}
