namespace vantrel.sound;

/// <summary>Plays a sound whenever its object appears, and another when it goes.</summary>
public sealed class PlayAudioOnCreation : AudioBehaviour
{
    [Authored]
    public string SoundName = "";

    [Authored]
    public string EndSoundName = "";

    private bool started;

    /// <summary>For what begins to go long before it is gone.</summary>
    public void PlayEnd() => playAside(EndSoundName);

    protected override void OnStarted()
    {
        started = true;
        playAside(SoundName);
    }

    protected override void OnEnabled()
    {
        if (started)
        {
            playAside(SoundName);
        }
    }

    protected override void OnDisabled()
    {
        // With all that is around it, it only goes because the screen does.
        if (started && !Object.ActiveSelf && (!Transform.Parent.Exists() || Transform.Parent.Object.ActiveInHierarchy))
        {
            playAside(EndSoundName);
        }
    }
}
