/*
 * Casts one ray along z at boxes set up by place, and reads the hits from a buffer that may be too
 * small for them. Later steps build on earlier ones, since the boxes are destroyed and moved on
 * the way.
 */
using vrk.testing;

namespace vrk.engine.tests.casting;

public sealed class CastTests
{
    [Fact]
    public void Ray_MeetsEnabledCollidersOfItsLayers_NearestFirst()
    {
        using var game = new HeadlessGame();
        var far = place(game, "far", 30, layer: 1);
        var near = place(game, "near", 10, layer: 1);
        var middle = place(game, "middle", 20, layer: 2);
        // The closest box of the four, so it would come first if disabled colliders counted.
        place(game, "off", 5, layer: 1).Enabled = false;
        var ray = new Ray(Vector3.Zero, Vector3.UnitZ);
        var hits = new ColliderHit[2];

        Assert.Equal(1, Casts.All(ray, hits.AsSpan(0, 1)));
        // The box at 10 is met at its front face, half a unit earlier.
        Assert.Equal((near, 9.5f), (hits[0].Collider, hits[0].Hit.Distance));
        // Three boxes are met but two fit: the farthest is dropped.
        Assert.Equal(2, Casts.All(ray, hits));
        Assert.Equal([near, middle], hits.Select(hit => hit.Collider));
        // Layers are a bit mask: 1 << 1 lets through layer 1 alone.
        Assert.Equal(2, Casts.All(ray, hits, layers: 1 << 1));
        Assert.Equal([near, far], hits.Select(hit => hit.Collider));
        Assert.Equal(1, Casts.All(ray, hits, longest: 15));

        near.Object.DestroyNow();
        middle.Transform.Position = new Vector3(5, 0, 20);
        // No frame runs in between, so casts must see the changes at once.
        Assert.Equal(1, Casts.All(ray, hits));
        Assert.Same(far, hits[0].Collider);
    }

    private static BoxCollider place(HeadlessGame game, string name, float distance, int layer)
    {
        var collider = game.Add<BoxCollider>(name);
        collider.Object.Layer = layer;
        collider.Transform.Position = new Vector3(0, 0, distance);
        return collider;
    }
}
