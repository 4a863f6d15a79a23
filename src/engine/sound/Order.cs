namespace vrk.engine.sound;

/// <summary>What the main thread tells the mixer to do with a voice. What the two values mean depends on the kind.</summary>
internal readonly record struct Order(Voice Voice, OrderKind Kind, float First = 0, float Second = 0);

internal enum OrderKind
{
    Start,

    /// <summary>How loud the voice is on the left and on the right.</summary>
    Levels,

    /// <summary>Over how many seconds the voice fades before it ends.</summary>
    Stop,

    Pause,
    Resume,
}
