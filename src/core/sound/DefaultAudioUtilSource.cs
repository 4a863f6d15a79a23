/*
 * Turns each way of asking for a sound into a call of the static play method, which goes to the
 * current SoundController. The Play overloads call it at once; the commands call it when they are
 * run.
 */
using vrk.engine.sound;

namespace vrk.core.sound;

/// <summary>Plays sounds with the scene's controller. Without one there is silence.</summary>
public sealed class DefaultAudioUtilSource : IAudioUtilSource
{
    public PlayingSound? Play(string? sound, Transform? parent) => play(sound, null, parent);

    public PlayingSound? Play(string? sound, Vector3 worldPosition, Transform? parent) => play(sound, worldPosition, parent);

    public PlayAudioCommand PlayCommand(string? sound, Transform? parent) => new DefaultPlayAudioCommand(sound, null, parent);

    public PlayAudioCommand PlayCommand(string? sound, Vector3 worldPosition, Transform? parent) =>
        new DefaultPlayAudioCommand(sound, worldPosition, parent);

    /// <summary>
    /// An empty name yields null before the controller is looked up. A parent that no longer exists
    /// is passed on as null.
    /// </summary>
    internal static PlayingSound? play(string? sound, Vector3? worldPosition, Transform? parent) =>
        !sound.IsEmpty() && SoundController.Current is var controller && controller.Exists()
            ? controller.Play(sound, worldPosition, parent.Exists() ? parent : null)
            : null;
}
