using vantrel.sound;

namespace vantrel.match.sound;

/// <summary>A sound that belongs to something; none where the name is empty.</summary>
public sealed class BasicAudioComponent(string clipName) : DataComponent
{
    public string ClipName => clipName;

    public override DataComponent Clone() => new BasicAudioComponent(clipName);

    public override string ToString() => $"{base.ToString()}: {clipName}";
}

/// <summary>Plays the sound of its data as that comes.</summary>
public sealed class BasicAudioPlayer : Subscriber<BasicAudioComponent>
{
    [Authored]
    private bool playOnDirty = true;

    private PlayAudio? sound;

    public void Event_Play()
    {
        Event_Stop();

        if (Model is { ClipName.Length: > 0 } audio)
        {
            sound = new PlayAudio(audio.ClipName);
            CommandUtil.Execute(sound);
        }
    }

    public void Event_Stop() => sound?.Interrupt();

    protected override void modelChanged()
    {
        if (playOnDirty)
        {
            Event_Play();
        }
    }

    protected override void onDestroy() => Event_Stop();
}
