namespace vrk.engine.sound.synth;

/// <summary>The shape of an oscillation, from soft to sharp; noise has no pitch.</summary>
public enum Wave
{
    Sine,
    Triangle,
    Saw,
    Square,
    Noise,
}
