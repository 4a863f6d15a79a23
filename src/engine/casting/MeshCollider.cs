namespace vrk.engine.casting;

/// <summary>Meets rays on the front sides of a mesh's triangles. Without a mesh it lets all rays pass.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh { get; set; }

    public override bool Meets(in Ray ray, out RayHit hit)
    {
        hit = default;
        return Mesh is not null && RayCasts.Mesh(ray, Transform.LocalToWorld, Mesh, out hit);
    }
}
