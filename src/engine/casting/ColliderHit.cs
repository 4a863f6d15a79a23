namespace vrk.engine.casting;

/// <summary>Where a ray met a collider.</summary>
public readonly record struct ColliderHit(Collider Collider, RayHit Hit);
