namespace vrk.core.sound;

/// <summary>Plays one of its tracks at a time.</summary>
public sealed class AudioChannel
{
    [Authored]
    private string name = "";

    [Authored]
    private AudioTrack[] tracks = [];

    public string Name => name;

    public IReadOnlyList<AudioTrack> Tracks => tracks;

    public override string ToString() => $"[AudioChannel: Name={name}]";
}
