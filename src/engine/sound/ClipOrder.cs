namespace vrk.engine.sound;

/// <summary>How a <see cref="SoundItem"/> picks one of its clips.</summary>
public enum ClipOrder
{
    /// <summary>At random, but not the same twice in a row.</summary>
    Random,

    InOrder,

    /// <summary>All once in a random order, then all again in another.</summary>
    Shuffled,
}
