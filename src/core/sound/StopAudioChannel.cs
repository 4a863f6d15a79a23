namespace vrk.core.sound;

/// <summary>Ends what the scene's <see cref="BackgroundAudio"/> plays on a channel.</summary>
public class StopAudioChannel : Component
{
    [Authored]
    private string channel = "";

    public void StopChannel()
    {
        if (Finder.TryFind(out BackgroundAudio? background))
        {
            background.StopChannel(channel);
        }
    }
}
