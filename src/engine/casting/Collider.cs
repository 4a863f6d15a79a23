namespace vrk.engine.casting;

/// <summary>A shape that rays can meet while it is enabled. It moves with its object's transform.</summary>
public abstract class Collider : Component
{
    /// <summary>Where the ray first enters the shape; false if it misses.</summary>
    public abstract bool Meets(in Ray ray, out RayHit hit);

    internal override void Switched(bool on)
    {
        if (on)
        {
            Object.Game.Colliders.Add(this);
        }
        else
        {
            Object.Game.Colliders.Remove(this);
        }
    }
}
