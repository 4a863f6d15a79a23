/*
 * Gives events public methods to call. Play and Stop pass through playOrStop, which does nothing
 * for an empty name or without a controller.
 */
using vrk.engine.sound;

namespace vantrel.sound;

/// <summary>Plays and stops sounds for the events of other components.</summary>
public sealed class PlayAudioOnEvent : AudioBehaviour
{
    [Authored]
    public string SoundName = "";

    public void PlayDefault() => Play(SoundName);

    public void StopDefault() => Stop(SoundName);

    public void Play(string sound) => playOrStop(sound, play: true);

    public void Stop(string sound) => playOrStop(sound, play: false);

    public void StopAudioCategory(string category)
    {
        // This bypasses playOrStop, so it has to check for the controller itself.
        if (SoundController.Current is var controller && controller.Exists())
        {
            controller.StopCategory(category);
        }
    }
}
