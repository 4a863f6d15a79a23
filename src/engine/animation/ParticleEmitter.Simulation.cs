using vrk.engine.art;

namespace vrk.engine.animation;

public partial class ParticleEmitter
{
    private Particle[] particles = [];
    private int count;
    private ArtRandom random;

    /// <summary>Seconds since the start, all passes together.</summary>
    private double played;

    /// <summary>The part of the next particle that the rate has made so far.</summary>
    private double pending;
    private bool begun;

    /// <summary>How far the emitter has come since the step before, for those that stay behind.</summary>
    private Vector3 way;
    private Vector3? lastPlace;
    private double stepLength;

    /// <summary>Those that are alive, in no order. Valid until the next step.</summary>
    public ReadOnlySpan<Particle> Particles => particles.AsSpan(0, count);

    /// <summary>Whether particles still come by themselves.</summary>
    public bool IsEmitting { get; private set; }

    /// <summary>Whether there are particles, or some still to come.</summary>
    public bool IsAlive => IsEmitting || count > 0;

    /// <summary>Starts the first pass. Particles that are there already stay.</summary>
    public void Play()
    {
        random = new ArtRandom((ulong)(Seed != 0 ? Seed : Object.Game.Animation.NextSeed()));
        (played, pending, begun, lastPlace) = (0, 0, false, null);
        IsEmitting = true;
    }

    /// <summary>Sends nothing out any more. The particles live on.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>Removes all particles.</summary>
    public void Clear()
    {
        count = 0;
        show();
    }

    /// <summary>Sends out some particles at once, whether it is playing or not.</summary>
    public void Emit(int number)
    {
        for (var i = 0; i < number; i++)
        {
            add(age: 0);
        }
    }

    private protected override void Begin()
    {
        if (PlaysAtStart)
        {
            Play();
        }
    }

    private protected override void End()
    {
        Stop();
        Clear();
        lastPlace = null;
    }

    private protected override void Step(double seconds)
    {
        if (!IsAlive)
        {
            return;
        }

        var (point, up) = floor();

        for (var i = count - 1; i >= 0; i--)
        {
            if (!move(ref particles[i], (float)seconds, point, up))
            {
                particles[i] = particles[--count];
            }
        }

        if (IsEmitting)
        {
            var place = InWorld ? Transform.Position : default;
            (way, lastPlace, stepLength) = (place - (lastPlace ?? place), place, seconds);
            emit(seconds);
        }

        show();
    }

    private void emit(double seconds)
    {
        var from = played;
        var repeats = Loops && Duration > 0;
        var until = Loops ? played + seconds : Math.Min(played + seconds, Duration);
        var lastPass = repeats ? Math.Floor(until / Duration) : 0;

        // What left the emitter within the step has been on its way since then.
        var late = played + seconds - until;
        pending += Rate * (until - from);

        for (; pending >= 1; pending--)
        {
            add(late + ((pending - 1) / Rate));
        }

        for (var pass = repeats ? Math.Floor(from / Duration) : 0; pass <= lastPass; pass++)
        {
            foreach (var burst in Bursts)
            {
                var moment = (pass * Duration) + burst.At;

                if (moment <= until && (moment > from || (!begun && moment == from)))
                {
                    for (var i = 0; i < burst.Count; i++)
                    {
                        add(late + until - moment);
                    }
                }
            }
        }

        (played, begun) = (until, true);
        IsEmitting = Loops || until < Duration;
    }

    private void add(double age)
    {
        if (count >= Most)
        {
            return;
        }

        if (count == particles.Length)
        {
            Array.Resize(ref particles, Math.Min(Most, Math.Max(16, count * 2)));
        }

        var particle = new Particle
        {
            Position = Area * new Vector3(random.Unit() - 0.5f, random.Unit() - 0.5f, random.Unit() - 0.5f),
            Velocity = direction() * between(Velocity),
            Lifetime = between(Lifetime),
            FirstSize = between(Size) * SizeMultiplier,
            Rotation = between(Rotation),
            Spin = between(Spin),
        };

        if (InWorld)
        {
            var start = Transform.TransformPoint(particle.Position);
            particle.Velocity = Transform.TransformPoint(particle.Position + particle.Velocity) - start;

            // One that left earlier did so from where the emitter was then, so that a quick one leaves no gaps.
            particle.Position = start - (way * (float)(stepLength > 0 ? Math.Min(age / stepLength, 1) : 0));
            particle.FirstSize *= Transform.LossyScale.X;
        }

        var (point, up) = floor();

        if (move(ref particle, (float)age, point, up))
        {
            particles[count++] = particle;
        }
    }

    private float between(Vector2 range) => random.Range(range.X, range.Y);

    private Vector3 direction()
    {
        var forward = Direction == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(Direction);

        if (Flat)
        {
            return Vector3.Transform(forward, Rotations.About(Vector3.UnitZ, random.Range(-Spread, Spread)));
        }

        // As many to every part of the sphere.
        var cosine = random.Range(MathF.Cos(float.DegreesToRadians(Spread)), 1);
        var sine = MathF.Sqrt(1 - (cosine * cosine));
        var (y, x) = MathF.SinCos(random.Range(0, MathF.Tau));
        return Vector3.Transform(new Vector3(x * sine, y * sine, cosine), Rotations.FromTo(Vector3.UnitZ, forward));
    }

    /// <summary>A point of the floor and its up direction in the space of the particles; no direction without a floor.</summary>
    private (Vector3 Point, Vector3 Up) floor()
    {
        if (!Floor.Exists())
        {
            return default;
        }

        if (InWorld)
        {
            return (Floor.Position, Floor.Up);
        }

        var point = Transform.InverseTransformPoint(Floor.Position);
        var along = Transform.InverseTransformPoint(Floor.Position + Floor.Right) - point;
        var across = Transform.InverseTransformPoint(Floor.Position + Floor.Forward) - point;
        return (point, Vector3.Normalize(Vector3.Cross(across, along)));
    }

    /// <returns>False when its life is over.</returns>
    private bool move(ref Particle particle, float seconds, Vector3 point, Vector3 up)
    {
        particle.Age += seconds;

        if (particle.Age >= particle.Lifetime)
        {
            return false;
        }

        var before = particle.Velocity;
        particle.Velocity = (before * MathF.Exp(-Drag * seconds)) + (Gravity * seconds);
        particle.Position += (before + particle.Velocity) * (seconds / 2);
        particle.Rotation += particle.Spin * seconds;

        var height = Vector3.Dot(particle.Position - point, up);
        var fall = Vector3.Dot(particle.Velocity, up);

        if (height < 0 && fall < 0)
        {
            if (Bounce <= 0)
            {
                return false;
            }

            particle.Position -= up * (height * (1 + Bounce));
            particle.Velocity -= up * (fall * (1 + Bounce));
        }

        var life = particle.Age / particle.Lifetime;
        particle.Size = particle.FirstSize * (SizeOverLife?.Evaluate(life) ?? 1);
        particle.Color = colorAt(life);
        return true;
    }

    private Color colorAt(float life)
    {
        if (Colors.Count < 2)
        {
            return Colors.Count == 0 ? Color.White : Colors[0];
        }

        var place = life * (Colors.Count - 1);
        var from = Math.Min((int)place, Colors.Count - 2);
        return Color.Lerp(Colors[from], Colors[from + 1], place - from);
    }

    private void show()
    {
        if (Object.Look is not null)
        {
            Object.Game.Drawing.Changed(Transform);
        }
    }
}
