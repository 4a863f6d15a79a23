namespace vrk.core.sound;

/// <summary>How loud something is. Muting keeps the volume that it returns to.</summary>
public readonly record struct AudioVolume(float StoredVolume, bool Muted)
{
    /// <summary>What is heard, from 0 to 1.</summary>
    public float Volume => Muted ? 0 : Math.Clamp(StoredVolume, 0, 1);
}
