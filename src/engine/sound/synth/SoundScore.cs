namespace vrk.engine.sound.synth;

/// <summary>Music from a row of chords and a few instruments that follow it, each with a pattern of its own. It never ends.</summary>
public sealed class SoundScore : SynthClip
{
    /// <summary>Beats per minute.</summary>
    [Authored]
    public float Tempo = 60;

    /// <summary>The chords, one for each bar of four beats, over and over. "-" keeps the one before.</summary>
    [Authored]
    public string Chords = "Dm";

    [Authored]
    public List<Part> Parts = [];

    [Authored]
    public float Volume = 0.1f;

    public override long Frames => long.MaxValue;

    public override SoundStream Open() => new ScorePlayer(this);
}
