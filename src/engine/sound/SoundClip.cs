using vrk.engine.content;

namespace vrk.engine.sound;

/// <summary>
/// Something that can be heard: a recording or a recipe. Short ones are made ready as a whole when first played and kept
/// as long as there is memory for them; long ones are made while they play.
/// </summary>
public abstract class SoundClip : Asset
{
    /// <summary>What lasts longer, in seconds, is not kept in memory as a whole.</summary>
    private const int longestKept = 12;

    private volatile bool broken;

    /// <summary>How many frames it has, known without making them ready.</summary>
    public abstract long Frames { get; }

    /// <summary>How long it lasts, in seconds.</summary>
    public float Length => (float)Frames / ISoundSource.FrameRate;

    internal bool IsStreamed => Frames > longestKept * ISoundSource.FrameRate;

    /// <summary>It cannot be played, which has been logged.</summary>
    internal bool IsBroken => broken;

    /// <summary>Belongs to the <see cref="ClipStore"/>.</summary>
    internal ClipMemory? Memory { get; set; }

    /// <summary>Begins a run through the clip. Called on worker threads.</summary>
    public abstract SoundStream Open();

    internal void Break(Exception failure)
    {
        broken = true;
        Log.Error($"The sound clip \"{Name}\" cannot be played. {failure.Message}");
    }
}
