namespace vrk.engine.animation;

/// <summary>Particles that leave an emitter all at once.</summary>
public sealed class ParticleBurst
{
    /// <summary>When, in seconds from the beginning of each pass.</summary>
    [Authored]
    public float At { get; set; }

    [Authored]
    public int Count { get; set; } = 10;
}
