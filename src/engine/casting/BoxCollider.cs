/*
 * Tests rays against a box in the object's local space, handing on half of Size for each axis.
 */
namespace vrk.engine.casting;

/// <summary>Meets rays as a box.</summary>
public sealed class BoxCollider : Collider
{
    [Authored]
    public Vector3 Center;

    [Authored]
    public Vector3 Size = Vector3.One;

    public override bool Meets(in Ray ray, out RayHit hit) =>
        RayCasts.Box(ray, Transform.LocalToWorld, new Bounds(Center, Size / 2), out hit);
}
