using vantrel.sound;

namespace vantrel.scenes;

/// <summary>Lets a scene that is opened alone be heard.</summary>
public sealed class TestSounds : Component
{
    protected override void OnCreated() => StartTask(new CreateAudioControllerCommand());
}
