namespace vrk.core.sound;

/// <summary>For screens on which nothing is heard in the background.</summary>
public sealed class StopAudioChannelOnStart : StopAudioChannel
{
    protected override void OnStarted() => StopChannel();
}
