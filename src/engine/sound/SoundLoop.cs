namespace vrk.engine.sound;

/// <summary>What happens at the end of a clip.</summary>
public enum SoundLoop
{
    /// <summary>The sound ends.</summary>
    None,

    /// <summary>The clip begins again without a break.</summary>
    Clip,

    /// <summary>The next clip of the item follows, faded into.</summary>
    Playlist,
}
