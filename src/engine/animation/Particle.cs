namespace vrk.engine.animation;

/// <summary>A particle as it is to be drawn now: in the emitter's own space or in that of the world, see <see cref="ParticleEmitter.InWorld"/>.</summary>
public struct Particle
{
    public Vector3 Position;

    /// <summary>Way per second.</summary>
    public Vector3 Velocity;

    /// <summary>The width, in units of the same space.</summary>
    public float Size;

    /// <summary>In degrees, about the line of sight.</summary>
    public float Rotation;
    public Color Color;

    internal float Age;
    internal float Lifetime;
    internal float FirstSize;
    internal float Spin;
}
