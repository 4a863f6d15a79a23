/*
 * Stops the sound of the authored name when the component is destroyed, provided a sound
 * controller still exists then.
 */
using vrk.engine.sound;

namespace vantrel.sound;

/// <summary>Ends a sound with its object.</summary>
public sealed class StopAudioOnDestroy : Component
{
    [Authored]
    private string soundName = "";

    protected override void OnDestroyed()
    {
        if (SoundController.Current is var controller && controller.Exists())
        {
            controller.Stop(soundName);
        }
    }
}
