using vrk.engine.sound;

namespace vrk.core.sound;

/// <summary>Plays a sound, and ends with it.</summary>
public abstract class PlayAudioCommand : Command
{
    /// <summary>The sound; null before it starts, and if nothing is heard.</summary>
    public PlayingSound? AudioObject { get; protected set; }
}
