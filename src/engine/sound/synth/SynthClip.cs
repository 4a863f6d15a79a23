namespace vrk.engine.sound.synth;

/// <summary>A clip that is computed from a few numbers, in a room and with an echo of its own.</summary>
public abstract class SynthClip : SoundClip
{
    /// <summary>How loud the room answers, 0 for none.</summary>
    [Authored]
    public float Room;

    /// <summary>How long the answer takes to fade away, in seconds.</summary>
    [Authored]
    public float RoomTime = 1.5f;

    /// <summary>How loud the first repeat is, 0 for none.</summary>
    [Authored]
    public float Echo;

    /// <summary>Seconds from one repeat to the next.</summary>
    [Authored]
    public float EchoTime = 0.25f;

    /// <summary>How much of a repeat is left in the next.</summary>
    [Authored]
    public float EchoKeep = 0.4f;

    /// <summary>How long room and echo go on after the last tone, in seconds.</summary>
    internal float Tail =>
        Math.Max(
            Room > 0 ? 0.6f * RoomTime : 0,
            Echo > 0 ? EchoTime * (1 + (MathF.Log(0.01f) / MathF.Log(Math.Clamp(EchoKeep, 0.01f, 0.9f)))) : 0);
}
