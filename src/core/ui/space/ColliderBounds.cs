/*
 * Finds a collider once, keeps it, and reads its box afresh on each request, in the collider's own
 * units.
 */
namespace vrk.core.ui.space;

/// <summary>The box around a collider: by default the one on the same object.</summary>
public sealed class ColliderBounds : MonoBounds
{
    [Authored]
    private Collider? colliderRef;

    public override Bounds Bounds
    {
        get
        {
            if (!colliderRef.Exists())
            {
                colliderRef = Object.GetComponent<Collider>();
            }

            // Only logs: without a collider the switch below still returns the default box, as it
            // silently does for other collider kinds or a missing mesh.
            if (!colliderRef.Exists())
            {
                Log.Error("ColliderBounds needs to either be on the same game object or serialized!", this);
            }

            return colliderRef switch
            {
                BoxCollider box => Bounds.FromSize(box.Center, box.Size),
                SphereCollider sphere => new Bounds(sphere.Center, new Vector3(sphere.Radius)),
                MeshCollider { Mesh: { } mesh } => mesh.Bounds,
                _ => default,
            };
        }
    }
}
