namespace vrk.engine.animation;

/// <summary>
/// Sends out particles and moves them; a piece of the drawing layer shows them. Pairs of numbers are the least and the
/// most: each particle gets one between them. When the object is deactivated the particles are gone, and it begins anew.
/// </summary>
public sealed partial class ParticleEmitter : TimedComponent
{
    /// <summary>Particles per second.</summary>
    [Authored]
    public float Rate { get; set; } = 10;

    [Authored]
    public List<ParticleBurst> Bursts { get; } = [];

    /// <summary>The length of a pass, in seconds.</summary>
    [Authored]
    public float Duration { get; set; } = 1;

    /// <summary>Whether pass follows pass. If not, nothing is sent out after the first.</summary>
    [Authored]
    public bool Loops { get; set; } = true;

    /// <summary>Whether it starts by itself whenever the object is activated.</summary>
    [Authored]
    public bool PlaysAtStart { get; set; } = true;

    /// <summary>How many particles there are at most. While there are as many, none are added.</summary>
    [Authored]
    public int Most { get; set; } = 100;

    /// <summary>In seconds.</summary>
    [Authored]
    public Vector2 Lifetime { get; set; } = new(1);

    [Authored]
    public Vector2 Size { get; set; } = new(10);

    /// <summary>Makes the particles larger or smaller that are sent out from now on.</summary>
    public float SizeMultiplier { get; set; } = 1;

    /// <summary>Way per second at the start.</summary>
    [Authored]
    public Vector2 Velocity { get; set; } = new(50);

    /// <summary>Where the particles go, in the emitter's own space.</summary>
    [Authored]
    public Vector3 Direction { get; set; } = Vector3.UnitY;

    /// <summary>How far from that direction they may go, in degrees: 180 is to all sides.</summary>
    [Authored]
    public float Spread { get; set; } = 20;

    /// <summary>Keeps them in the plane in which z is 0, for what is drawn on a canvas.</summary>
    [Authored]
    public bool Flat { get; set; } = true;

    /// <summary>The box about the emitter in which the particles start.</summary>
    [Authored]
    public Vector3 Area { get; set; }

    /// <summary>In degrees.</summary>
    [Authored]
    public Vector2 Rotation { get; set; }

    /// <summary>In degrees per second.</summary>
    [Authored]
    public Vector2 Spin { get; set; }

    /// <summary>What is added to the velocity in each second, in the space of the particles.</summary>
    [Authored]
    public Vector3 Gravity { get; set; }

    /// <summary>How quickly the air slows them down: at 1 a third of the velocity is left after a second, at 2 a ninth.</summary>
    [Authored]
    public float Drag { get; set; }

    /// <summary>Multiplies with the size, from 0 at the start of a particle's life to 1 at its end.</summary>
    [Authored]
    public Curve? SizeOverLife { get; set; }

    /// <summary>The colours that a particle goes through in its life, evenly spread. White if there are none.</summary>
    [Authored]
    public List<Color> Colors { get; } = [];

    /// <summary>Whether the particles stay behind when the emitter moves.</summary>
    [Authored]
    public bool InWorld { get; set; }

    /// <summary>Particles don't go below the plane through this object, across its up direction.</summary>
    [Authored]
    public Transform? Floor { get; set; }

    /// <summary>The part of their speed with which they bounce off the floor. 0 ends them there.</summary>
    [Authored]
    public float Bounce { get; set; } = 0.5f;

    /// <summary>The same number gives the same particles in the same steps. 0 stands for another one at each start.</summary>
    [Authored]
    public int Seed { get; set; }
}
