/*
 * Tests rays against a ball whose centre and radius are given in the object's local space.
 */
namespace vrk.engine.casting;

/// <summary>Meets rays as a ball.</summary>
public sealed class SphereCollider : Collider
{
    [Authored]
    public Vector3 Center;

    [Authored]
    public float Radius = 0.5f;

    public override bool Meets(in Ray ray, out RayHit hit) =>
        RayCasts.Sphere(ray, Transform.LocalToWorld, Center, Radius, out hit);
}
