namespace vrk.engine.sound.synth;

/// <summary>
/// One oscillation of a sound, in a few numbers: pitch, shape, and how both change. Sounds are made of one to a few
/// layers. Times are in seconds, frequencies in hertz, intervals in semitones.
/// </summary>
public sealed class Layer
{
    [Authored]
    public Wave Wave;

    /// <summary>The notes, such as "D4 F#4 A4". An instrument of a score gets its notes from there.</summary>
    [Authored]
    public string Notes = "A4";

    /// <summary>The time from one note to the next. 0 plays them together.</summary>
    [Authored]
    public float Step;

    /// <summary>When the first note begins.</summary>
    [Authored]
    public float Start;

    [Authored]
    public float Volume = 1;

    /// <summary>From −1, left, to 1, right.</summary>
    [Authored]
    public float Pan;

    /// <summary>Above 0, two oscillations, one to each side, are so far apart.</summary>
    [Authored]
    public float Spread;

    /// <summary>How long a note takes to get loud.</summary>
    [Authored]
    public float Attack = 0.004f;

    /// <summary>How long it stays so.</summary>
    [Authored]
    public float Hold;

    /// <summary>How long it then takes to fade away.</summary>
    [Authored]
    public float Decay = 0.3f;

    /// <summary>How far from its note a tone begins, gliding there over <see cref="BendTime"/>.</summary>
    [Authored]
    public float Bend;

    [Authored]
    public float BendTime = 0.1f;

    [Authored]
    public float Vibrato;

    [Authored]
    public float VibratoRate = 4.5f;

    /// <summary>Makes the tone richer by letting a second one shake it: softly at 0.5, like a bell or gong at 2 and more.</summary>
    [Authored]
    public float Shake;

    /// <summary>The pitch of that second tone as a multiple of the first. Uneven numbers sound metallic.</summary>
    [Authored]
    public float ShakeRatio = 1;

    /// <summary>How long it takes the shaking to fade away.</summary>
    [Authored]
    public float ShakeDecay = 0.3f;

    [Authored]
    public Filter Filter;

    /// <summary>Where the filter cuts, or for <see cref="Filter.Band"/> what it lets through.</summary>
    [Authored]
    public float Cutoff = 2000;

    /// <summary>Where the cut-off glides to over <see cref="SweepTime"/>. 0 leaves it where it is.</summary>
    [Authored]
    public float CutoffEnd;

    [Authored]
    public float SweepTime = 0.2f;

    /// <summary>How much the filter stresses its cut-off, from 0.5 on. A high value whistles.</summary>
    [Authored]
    public float Resonance = 0.7f;

    /// <summary>How long one note lasts.</summary>
    internal float Length => Attack + Hold + Decay;
}
