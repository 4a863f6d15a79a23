namespace vrk.engine.casting;

/// <summary>A shape that rays can meet while it is enabled. It moves with its object's transform.</summary>
public abstract class Collider : Component
{
    /// <summary>Where the ray first enters the shape; false if it misses.</summary>
    public abstract bool Meets(in Ray ray, out RayHit hit);

    protected internal override void OnEnabled() => Casts.Colliders.Value.Add(this);

    protected internal override void OnDisabled() => Casts.Colliders.Value.Remove(this);
}
