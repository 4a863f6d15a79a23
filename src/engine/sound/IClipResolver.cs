namespace vrk.engine.sound;

/// <summary>
/// Finds clips that come from elsewhere, such as bundles. A component of this kind beside the <see cref="SoundController"/>
/// is asked each time one is played.
/// </summary>
public interface IClipResolver
{
    /// <summary>The clip, or null for silence.</summary>
    /// <param name="reference">How the <see cref="SoundItem"/> names it.</param>
    /// <param name="context">What the caller handed to the play call.</param>
    SoundClip? Resolve(string reference, object? context);
}
