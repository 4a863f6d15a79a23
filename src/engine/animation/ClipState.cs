namespace vrk.engine.animation;

/// <summary>A clip of a <see cref="ClipPlayer"/> and the place it has reached.</summary>
public sealed class ClipState(AnimationClip clip)
{
    internal Channel[]? Channels;

    /// <summary>Whether the calls at its very beginning have been made.</summary>
    internal bool Begun;

    public AnimationClip Clip => clip;

    public string Name => clip.Name;

    public float Length => clip.Length;

    /// <summary>For how many seconds the clip has been played, all passes together.</summary>
    public double Time { get; set; }
}
