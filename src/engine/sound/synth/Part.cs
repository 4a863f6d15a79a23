namespace vrk.engine.sound.synth;

/// <summary>What one instrument plays in a <see cref="SoundScore"/>.</summary>
public sealed class Part
{
    /// <summary>The instrument. Its layers' own notes do not count.</summary>
    [Authored]
    public List<Layer> Layers = [];

    /// <summary>
    /// What it plays, over and over: a number for that note of the chord, counted upwards from <see cref="From"/>; "bass"
    /// for its lowest; "all" for the whole chord; a name for that note; "." for a rest. A pattern that is no whole number
    /// of bars long meets other chords each time, and so the music takes long to repeat.
    /// </summary>
    [Authored]
    public string Pattern = "all";

    /// <summary>The beats from one sign of the pattern to the next.</summary>
    [Authored]
    public float Step = 1;

    /// <summary>How many beats a note stays loud.</summary>
    [Authored]
    public float Hold;

    /// <summary>The lowest note.</summary>
    [Authored]
    public string From = "D4";

    /// <summary>Where in the music it plays: one sign for each four bars, "x" or ".", over and over.</summary>
    [Authored]
    public string Form = "x";

    [Authored]
    public float Volume = 1;

    /// <summary>How far to the sides its notes may stray.</summary>
    [Authored]
    public float Width;

    /// <summary>How many of its notes are left out, from 0 to 1.</summary>
    [Authored]
    public float Gaps;
}
