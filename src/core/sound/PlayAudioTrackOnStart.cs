namespace vrk.core.sound;

/// <summary>Says what is heard on a screen. It goes on if it is what was heard before.</summary>
public sealed class PlayAudioTrackOnStart : PlayAudioTrack
{
    protected override void OnStarted() => Play();
}
