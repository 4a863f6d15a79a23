namespace vrk.core.sound;

/// <summary>Asks the scene's <see cref="BackgroundAudio"/> for a track. Where there is none, as in a scene opened alone, it stays silent.</summary>
public class PlayAudioTrack : Component
{
    [Authored]
    private string channel = "";

    [Authored]
    private string track = "";

    public void Play()
    {
        if (Finder.TryFind(out BackgroundAudio? background))
        {
            background.PlayTrack(channel, track);
        }
    }
}
