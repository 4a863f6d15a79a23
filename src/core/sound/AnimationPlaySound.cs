using vrk.engine.sound;

namespace vrk.core.sound;

/// <summary>Plays sounds for the clips of the animator beside it.</summary>
public sealed class AnimationPlaySound : Component
{
    [Authored]
    private PlayAudioLocation location = PlayAudioLocation.Default;

    public PlayingSound? PlaySound(string sound) => AudioUtil.Play(sound, location, Transform);
}
