namespace vrk.engine.sound;

/// <summary>All frames of a short clip. Voices hold on to it, whatever becomes of the clip.</summary>
internal sealed class ClipMemory(SoundClip clip)
{
    private volatile Vector2[]? frames;

    public SoundClip Clip => clip;

    /// <summary>Null until a worker has made them.</summary>
    public Vector2[]? Frames => frames;

    public long Bytes => clip.Frames * 8;

    /// <summary>Counts up with each use.</summary>
    public long LastNeeded { get; set; }

    /// <summary>Makes the frames. Runs on a worker thread.</summary>
    public void Load()
    {
        try
        {
            using var stream = clip.Open();
            var whole = new Vector2[clip.Frames];
            var count = stream.ReadSafely(whole);
            frames = count == whole.Length ? whole : whole[..count];
        }
        catch (Exception failure)
        {
            clip.Break(failure);
        }
    }
}
