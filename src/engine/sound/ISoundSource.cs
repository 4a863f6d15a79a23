namespace vrk.engine.sound;

/// <summary>
/// What a sound output plays: frames of two samples, left before right, from −1 to 1, at <see cref="FrameRate"/>.
/// </summary>
public interface ISoundSource
{
    /// <summary>Frames per second.</summary>
    const int FrameRate = 48000;

    /// <summary>
    /// Fills the whole span with the frames that come next, silence if there is nothing to hear. Called by one thread at
    /// a time, the output's own: it neither waits nor allocates nor throws.
    /// </summary>
    void Read(Span<float> samples);
}
